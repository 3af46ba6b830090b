/*
 * Passes variables as plain objects, so the parsing tests do not depend on the machine's own
 * environment. The last test starts servers to see which variable their errors name.
 */
import { mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join, resolve } from "node:path";
import { expect, it } from "vitest";
import { clientFolder, readEnvironment } from "./environment.ts";
import { startServer } from "./start.ts";

it("reads the variables that are set, and ignores empty ones", () => {
  const set = {
    PORT: "0",
    CLIENT_DIR: "",
    VORKAN_STORAGE: "0.5",
    VORKAN_WEB: "https://{tenant}.firm.test:8443/hr",
    VORKAN_LOG: "0",
    PATH: "/bin",
  };
  // `PORT` and `VORKAN_LOG` stay although they become 0 and false, because only an empty text
  // counts as unset. `PATH` is left out, as it is not declared.
  expect(readEnvironment(set)).toEqual({ PORT: 0, VORKAN_STORAGE: 0.5, VORKAN_WEB: set.VORKAN_WEB, VORKAN_LOG: false });
  expect(readEnvironment({ VORKAN_ORIGINS: "https://a.test,capacitor://localhost" })).toEqual({
    VORKAN_ORIGINS: ["https://a.test", "capacitor://localhost"],
  });
  expect(clientFolder({ CLIENT_DIR: "" })).toBe(resolve("build/client"));
});

it.each([
  ["PORT", "80a"],
  ["PORT", "70000"],
  ["VORKAN_ACCESS_MINUTES", "15m"],
  ["VORKAN_ACCESS_MINUTES", "0"],
  ["VORKAN_ORIGINS", "https://a.test, https://b.test"],
  ["VORKAN_ORIGINS", "https://a.test/"],
  ["VORKAN_ORIGINS", "https://A.test"],
  ["VORKAN_WEB", "https://{tenant}.firm.test/"],
  ["VORKAN_WEB", "https://firm.test/{tenant}"],
  ["VORKAN_WEB", "firm.test"],
  ["VORKAN_TENANT", "Vorkan"],
  ["VORKAN_TENANT", "localhost"],
  ["VORKAN_STORAGE", "10 GB"],
  ["VORKAN_LOG", "yes"],
])("rejects %s=%s with an error that names the variable", (name, value) =>
  expect(() => readEnvironment({ [name]: value })).toThrow(new RegExp(`^${name} has to be .+\\.$`)),
);

it("names the variable to change if the port is taken or the data cannot be written", async () => {
  const { url, close } = await startServer();
  await expect(startServer({ port: Number(new URL(url).port) })).rejects.toThrow(/is taken.* PORT\.$/);
  await close();
  const folder = mkdtempSync(join(tmpdir(), "vorkan-"));
  // A file in the place of the folder makes it impossible to write the data.
  writeFileSync(join(folder, "file"), "");
  await expect(startServer({ data: join(folder, "file") })).rejects.toThrow(/cannot be written.* VORKAN_DATA\.$/);
  rmSync(folder, { recursive: true });
});
