// There are no layouts yet.
export {};
