import { resolve } from "node:path";
import { openDemo } from "./demo/index.ts";
import { startServer } from "./start.ts";

const { env } = process;

const { service, close } = await startServer({
  port: Number(env.PORT || 3000),
  host: env.HOST || "127.0.0.1",
  data: env.VORKAN_DATA || "data",
  test: env.VORKAN_TEST === "1",
  ...(env.CLIENT_DIR && { client: resolve(env.CLIENT_DIR) }),
  ...(env.VORKAN_ORIGINS && { origins: env.VORKAN_ORIGINS.split(",") }),
  ...(env.VORKAN_TENANT && { tenant: env.VORKAN_TENANT }),
  ...(env.VORKAN_WEB && { web: env.VORKAN_WEB }),
  ...(env.VORKAN_STORAGE && { storage: Number(env.VORKAN_STORAGE) * 2 ** 30 }),
  ...(env.VORKAN_CV_SCANS && { cvScans: Number(env.VORKAN_CV_SCANS) }),
  ...(env.VORKAN_ACCOUNTS && { accounts: env.VORKAN_ACCOUNTS }),
  ...(env.VORKAN_ACCESS_MINUTES && { accessMinutes: Number(env.VORKAN_ACCESS_MINUTES) }),
  ...(env.VORKAN_LOG === "1" && { log: console.log }),
});
for (const signal of ["SIGINT", "SIGTERM"] as const) process.once(signal, () => void close().then(() => process.exit()));

const help = await service.reserve.use(() => openDemo(service, env.DEMO_PASSWORD));
const addresses = service.tenants.all().map((tenant) => service.webAddress(tenant));
console.log(`\nVorkan runs at ${addresses.join(" and ")}\n\n${help}\n`);
