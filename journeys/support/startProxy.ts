import { createServer, type RequestListener } from "node:http";
import type { AddressInfo } from "node:net";

/** Starts a proxy on a free port of the loopback interface. */
export async function startProxy(onRequest: RequestListener) {
  const server = createServer(onRequest);
  await new Promise<void>((resolve) => server.listen(0, "127.0.0.1", resolve));
  return {
    url: `http://127.0.0.1:${(server.address() as AddressInfo).port}`,
    close() {
      server.close();
      server.closeAllConnections();
    },
  };
}
