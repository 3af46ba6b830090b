import { clientFolder } from "../server/environment.ts";
import { hasCurrentBuild } from "./clientBuild.ts";
import { runProgram } from "./runProgram.mjs";

/** Builds the client, unless there is a complete build of the same sources and settings. */
export async function buildClient() {
  if (hasCurrentBuild(clientFolder())) return;
  console.log("Building the client …");
  const status = await runProgram("vite", ["build", "--logLevel", "warn"]);
  if (status !== 0) process.exit(status);
}
