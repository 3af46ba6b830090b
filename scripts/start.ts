// Builds the client if it changed, then starts the service with its demo company.
import { reportStartError } from "../server/engine/startFault.ts";
import { readEnvironment } from "../server/environment.ts";
import { buildClient } from "./build.ts";

// nobody waits for a build to hear of a mistyped setting
await reportStartError(async () => void readEnvironment());
await buildClient();
await import("../server/main.ts");
