/*
 * Starts the HTTP server and the service behind it, and returns a handle that stops both. The
 * server listens first, because the service's default web address contains the actual port.
 * Requests are connected once the service exists, and closing runs in the opposite direction.
 */
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { hour } from "./engine/clock.ts";
import type { Feature } from "./engine/feature.ts";
import { createRequestHandler } from "./engine/http/server.ts";
import { Service, type Settings } from "./engine/service.ts";
import { StartError } from "./engine/startError.ts";
import { clientFolder } from "./environment.ts";
import { features } from "./features/index.ts";

type StartOptions = Partial<Settings> & { port?: number; host?: string };
export type RunningService = { url: string; service: Service; close(): Promise<void> };

/**
 * `web` is missing here because its default needs the port, which is known only after listening.
 */
const defaults = {
  client: clientFolder(),
  origins: [],
  tenant: "vorkan",
  accessMinutes: 15,
  maxFileSize: 50 * 2 ** 20,
  maxStorage: 10 * 2 ** 30,
  maxCvScans: 100,
  accountProvider: "",
  test: false,
};

/** In bytes. A list filtered by a thousand selected records has all their ids in its URL. */
const maxHeaderSize = 2 ** 17;
/** In milliseconds. Node's default of 5 minutes is too short for a large file on a slow connection. */
const requestTimeout = hour;

function explainListenError({ code, message }: NodeJS.ErrnoException, port: number, host: string): string {
  if (code === "EADDRINUSE") return `Port ${port} is taken, perhaps by another service. Stop that one, or name another port in PORT.`;
  if (code === "EACCES") return `Port ${port} is not open to this user. Name another one in PORT, mostly above 1023.`;
  return `The service cannot listen at "${host}" (${message}). Name an address of this machine in HOST.`;
}

/** Starts the service; without options on a free port, with everything in memory and no company yet. */
export async function startServer(
  { port = 0, host = "127.0.0.1", ...settings }: StartOptions = {},
  extraFeatures: Feature[] = [],
): Promise<RunningService> {
  const server = createServer({ maxHeaderSize, requestTimeout });
  // Port 0 lets the system choose a free port, so the number can be read only after this. A
  // failure to listen rejects with an explanation for the user.
  await new Promise<void>((resolve, reject) => {
    server
      .once("error", (error) => reject(new StartError(explainListenError(error, port, host), { cause: error })))
      .listen(port, host, resolve);
  });
  const boundPort = (server.address() as AddressInfo).port;
  // `main.ts` passes undefined for variables that are not set. Spread as they are, they would
  // overwrite the defaults.
  const givenSettings = Object.fromEntries(Object.entries(settings).filter(([, value]) => value !== undefined)) as Partial<Settings>;
  const service = new Service({ ...defaults, web: `http://{tenant}.localhost:${boundPort}`, ...givenSettings }, [
    ...features,
    ...extraFeatures,
  ]);
  // Nothing is awaited between listening and this line, so no request is handled before its
  // handler is attached.
  server.on("request", createRequestHandler(service));
  void service.jobs.runDue();
  const isIpv6 = host.includes(":");
  return {
    url: `http://${isIpv6 ? `[${host}]` : host}:${boundPort}`,
    service,
    async close() {
      // Event streams stay open by design and would hold up `server.close`, so they end first.
      service.events.close();
      service.processPool.close();
      void service.jobs.close();
      const closed = new Promise((done) => server.close(done));
      // `server.close` waits for open connections. Those still left after a second are cut, so
      // that closing cannot hang on them.
      const timeout = setTimeout(() => server.closeAllConnections(), 1000);
      await closed;
      clearTimeout(timeout);
      // Comes last, so that requests still running can use the service until their connections
      // have ended.
      await service.close();
    },
  };
}
