import { openDemo } from "./demo/index.ts";
import { reportStartError } from "./engine/startError.ts";
import { readEnvironment } from "./environment.ts";
import { startServer, type RunningService } from "./start.ts";

/** Closes the service on the first signal. The terminal and the starting process can both send one, so later signals are ignored. */
function closeOnSignals({ close }: RunningService) {
  let closing: Promise<void> | undefined;
  for (const signal of ["SIGINT", "SIGTERM"] as const) process.on(signal, () => (closing ??= close().then(() => process.exit())));
}

export const { url } = await reportStartError(async () => {
  const environment = readEnvironment();
  const running = await startServer({
    port: environment.PORT ?? 3000,
    host: environment.HOST,
    data: environment.VORKAN_DATA ?? "data",
    client: environment.CLIENT_DIR,
    origins: environment.VORKAN_ORIGINS,
    tenant: environment.VORKAN_TENANT,
    web: environment.VORKAN_WEB,
    maxStorage: environment.VORKAN_STORAGE && environment.VORKAN_STORAGE * 2 ** 30,
    maxCvScans: environment.VORKAN_CV_SCANS,
    accountProvider: environment.VORKAN_ACCOUNTS,
    accessMinutes: environment.VORKAN_ACCESS_MINUTES,
    test: environment.VORKAN_TEST,
    log: environment.VORKAN_LOG ? console.log : undefined,
  });
  closeOnSignals(running);
  const { service } = running;
  // on a full disk, tries again with the reserved space
  const signInHint = await service.reserve.use(() => openDemo(service, environment.DEMO_PASSWORD));
  const urls = service.tenants.all().map((tenant) => service.webUrl(tenant));
  console.log(`\nVorkan runs at ${urls.join(" and ")}\n\n${signInHint}\n`);
  return running;
});
