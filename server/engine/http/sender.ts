import type { IncomingMessage } from "node:http";
import { isIP } from "node:net";

const ownMachine = /^(127\..*|::1)$/;

/** Returns the client's network address. A proxy on the same machine forwards it in a header. */
export function senderOf({ socket, headers }: IncomingMessage): string {
  const neighbour = shared(socket.remoteAddress ?? "");
  // Only the last entry is added by the proxy; earlier ones can be forged.
  const named = String(headers["x-forwarded-for"] ?? "")
    .split(",")
    .at(-1)!
    .trim();
  return ownMachine.test(neighbour) && isIP(named) ? shared(named) : neighbour;
}

/** Reduces an IPv6 address to its network of 64 bits, which belongs to one customer. */
function shared(address: string): string {
  const plain = address.replace(/^::ffff:(?=\d+\.)/i, "");
  return plain.includes(".") || plain === "::1" ? plain : plain.split(":").slice(0, 4).join(":");
}
