import type { IncomingMessage } from "node:http";
import { isIP } from "node:net";

const thisMachine = /^(127\..*|::1)$/;

/** Returns the client's network address. A proxy on the same machine forwards it in a header. */
export function clientAddressOf({ socket, headers }: IncomingMessage): string {
  const peer = customerNetwork(socket.remoteAddress ?? "");
  // Only the last entry is added by the proxy; earlier ones can be forged.
  const forwarded = String(headers["x-forwarded-for"] ?? "")
    .split(",")
    .at(-1)!
    .trim();
  return thisMachine.test(peer) && isIP(forwarded) ? customerNetwork(forwarded) : peer;
}

/** Reduces an IPv6 address to its network of 64 bits, which belongs to one customer. */
function customerNetwork(address: string): string {
  const plain = address.replace(/^::ffff:(?=\d+\.)/i, "");
  return plain.includes(".") || plain === "::1" ? plain : plain.split(":").slice(0, 4).join(":");
}
