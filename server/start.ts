import type { AddressInfo } from "node:net";
import { join } from "node:path";
import { createHttpServer } from "./engine/http/server.ts";
import { Service, type Settings } from "./engine/service.ts";
import { features } from "./features/index.ts";

export type StartOptions = Partial<Settings> & { port?: number; host?: string };
export type RunningService = { url: string; service: Service; close(): Promise<void> };

/** Starts the service; without options on a free port, with everything in memory. */
export async function startServer({ port = 0, host = "127.0.0.1", ...settings }: StartOptions = {}): Promise<RunningService> {
  const service = new Service(
    { client: join(import.meta.dirname, "../build/client"), origins: [], tenant: "vorkan", accessMinutes: 15, test: false, ...settings },
    features,
  );
  const server = createHttpServer(service);
  await new Promise<void>((done, failed) => server.once("error", failed).listen(port, host, done));
  const url = `http://${host.includes(":") ? `[${host}]` : host}:${(server.address() as AddressInfo).port}`;
  return {
    url,
    service,
    async close() {
      const closed = new Promise((done) => server.close(done));
      service.events.close();
      server.closeAllConnections();
      await closed;
      service.close();
    },
  };
}
