// Plain JavaScript, because it runs on any Node from version 20.
import { spawn } from "node:child_process";
import { constants } from "node:os";

const signals = ["SIGINT", "SIGTERM", "SIGHUP"];

/**
 * Runs a program in this terminal and forwards signals to it. Resolves to its exit status or, after a signal, to the status that a
 * shell would report.
 *
 * @param {string} command
 * @param {string[]} args
 * @returns {Promise<number>}
 */
export function runProgram(command, args) {
  return new Promise((done) => {
    const program = spawn(command, args, { stdio: "inherit", shell: process.platform === "win32" });
    const forwardSignal = (/** @type {NodeJS.Signals} */ signal) => void program.kill(signal);
    for (const signal of signals) process.on(signal, forwardSignal);
    const end = (/** @type {number} */ status) => {
      for (const signal of signals) process.off(signal, forwardSignal);
      done(status);
    };
    program.once("error", ({ message }) => {
      console.error(message);
      end(1);
    });
    program.once("exit", (status, signal) => end(status ?? 128 + constants.signals[signal ?? "SIGTERM"]));
  });
}
