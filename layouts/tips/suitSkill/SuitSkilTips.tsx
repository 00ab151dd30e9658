/** The column of a set's skills; its screen puts a block into it for each. */
export default <view size={[378, 250]} />;
