import type { IncomingMessage } from "node:http";
import { expect, it } from "vitest";
import { clientAddressOf } from "./clientAddress.ts";

// Only a proxy on the same machine is trusted, and only the last address in its header. IPv6 addresses are reduced to their network.
it.each([
  ["127.0.0.1", undefined, "127.0.0.1"],
  ["127.0.0.1", "6.6.6.6, 203.0.113.7", "203.0.113.7"],
  ["::ffff:127.0.0.1", "2001:db8:1:2:3:4:5:6", "2001:db8:1:2"],
  ["::1", "not an address", "::1"],
  ["::ffff:203.0.113.7", "6.6.6.6", "203.0.113.7"],
])("a request from %s, forwarded for %s, comes from %s", (remoteAddress, forwardedFor, sender) => {
  expect(clientAddressOf({ socket: { remoteAddress }, headers: { "x-forwarded-for": forwardedFor } } as unknown as IncomingMessage)).toBe(
    sender,
  );
});
