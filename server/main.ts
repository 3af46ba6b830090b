import { randomBytes } from "node:crypto";
import { createDemo } from "./demo/index.ts";
import { startServer } from "./start.ts";

const { env } = process;
const { url, service } = await startServer({
  port: Number(env.PORT ?? 3000),
  host: env.HOST ?? "127.0.0.1",
  data: env.VORKAN_DATA ?? "data",
  origins: env.VORKAN_ORIGINS?.split(",") ?? [],
  test: env.VORKAN_TEST === "1",
});
console.log(`Vorkan runs at ${url}`);
if (!service.tenants.default) {
  const password = env.DEMO_PASSWORD ?? randomBytes(9).toString("base64url");
  await createDemo(service, password);
  console.log(`Sign in as owner@vorkan.test with the password ${password}`);
}
