// Shows all components of the kit in their states, with hot reloading.
import { runProgram } from "./runProgram.mjs";

process.exit(await runProgram("vite", ["--open", "/kit/gallery/index.html"]));
