// Builds the client if it changed, then starts the service with its demo company.
import { buildClient } from "./build.ts";

await buildClient();
await import("../server/main.ts");
