import type { IncomingMessage } from "node:http";
import { isIP } from "node:net";

const ownMachine = /^(127\..*|::1)$/;

/** The network address from which a request comes. A proxy on the same machine names the one it speaks for. */
export function senderOf({ socket, headers }: IncomingMessage): string {
  const neighbour = shared(socket.remoteAddress ?? "");
  // the last entry is the proxy's own, and anybody may have written those before it
  const named = String(headers["x-forwarded-for"] ?? "")
    .split(",")
    .at(-1)!
    .trim();
  return ownMachine.test(neighbour) && isIP(named) ? shared(named) : neighbour;
}

/** Whoever has one IPv6 address has all that begin with the same four groups. */
function shared(address: string): string {
  const plain = address.replace(/^::ffff:(?=\d+\.)/i, "");
  return plain.includes(".") || plain === "::1" ? plain : plain.split(":").slice(0, 4).join(":");
}
