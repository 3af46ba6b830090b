// Builds the client if it has changed, and starts the service with the demo company.
import { reportStartError } from "../server/engine/startError.ts";
import { readEnvironment } from "../server/environment.ts";
import { buildClient } from "./build.ts";

// Validates the settings first, so that errors appear before the build.
await reportStartError(async () => void readEnvironment());
await buildClient();
await import("../server/main.ts");
