/** Room for icons between the player's plate at the left and the map at the right. */
export function besideThePlates(screenWidth: number): number {
  return Math.min(7, Math.max(3, Math.floor((screenWidth - 620) / 102)));
}
