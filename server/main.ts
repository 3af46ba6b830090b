import { openDemo } from "./demo/index.ts";
import { reportStartError } from "./engine/startFault.ts";
import { readEnvironment } from "./environment.ts";
import { startServer, type RunningService } from "./start.ts";

/** Ignores repeated signals, which both the terminal and the starting process send. */
function closeOnSignals({ close }: RunningService) {
  let closing: Promise<void> | undefined;
  for (const signal of ["SIGINT", "SIGTERM"] as const) process.on(signal, () => (closing ??= close().then(() => process.exit())));
}

await reportStartError(async () => {
  const set = readEnvironment();
  const running = await startServer({
    port: set.PORT ?? 3000,
    host: set.HOST,
    data: set.VORKAN_DATA ?? "data",
    client: set.CLIENT_DIR,
    origins: set.VORKAN_ORIGINS,
    tenant: set.VORKAN_TENANT,
    web: set.VORKAN_WEB,
    storage: set.VORKAN_STORAGE && set.VORKAN_STORAGE * 2 ** 30,
    cvScans: set.VORKAN_CV_SCANS,
    accounts: set.VORKAN_ACCOUNTS,
    accessMinutes: set.VORKAN_ACCESS_MINUTES,
    test: set.VORKAN_TEST,
    log: set.VORKAN_LOG ? console.log : undefined,
  });
  closeOnSignals(running);
  const { service } = running;
  const help = await service.reserve.use(() => openDemo(service, set.DEMO_PASSWORD));
  const addresses = service.tenants.all().map((tenant) => service.webAddress(tenant));
  console.log(`\nVorkan runs at ${addresses.join(" and ")}\n\n${help}\n`);
});
