import { assetAddress } from './assetAddress';

/** The bytes of a resource of the game. A missing one fails with its address. */
export async function fetchBytes(address: string): Promise<ArrayBuffer> {
  const url = assetAddress(address);
  const answer = await fetch(url);
  if (!answer.ok) throw new Error(`${url}: ${answer.status} ${answer.statusText}`);
  return answer.arrayBuffer();
}
