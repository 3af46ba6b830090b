/*
 * Runs Vite builds with singleIcons and inlineRecords, and checks either the code they return or
 * the error that stops them. The tests share one temporary root, which is filled before the first
 * and removed after the last. Each build overwrites the same entry file there, so the tests have
 * to run one after another.
 */
import { cpSync, mkdirSync, mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { join, resolve } from "node:path";
import { build, type Rolldown } from "vite";
import { afterAll, beforeAll, expect, test } from "vitest";
import { inlineRecords } from "./inlineRecords.ts";
import { singleIcons } from "./singleIcons.ts";

// Copy of the real declarations, which tests extend.
let root: string;
beforeAll(() => {
  mkdirSync("test-results", { recursive: true });
  root = mkdtempSync(resolve("test-results/plugins-"));
  // The copy needs its own package.json, since without a config file the "#common/" imports
  // resolve through the nearest one.
  for (const name of ["common", "core/records", "package.json"]) cpSync(name, join(root, name), { recursive: true });
});
afterAll(() => rmSync(root, { recursive: true }));

/** Builds a module that uses the project's records, and returns its code. */
async function bundle(code: string): Promise<string> {
  const entry = join(root, "entry.tsx");
  writeFileSync(entry, code);
  // Nothing is written, and external packages stay as import statements, which the icon tests look
  // for in the code.
  const built = await build({
    configFile: false,
    root,
    logLevel: "silent",
    plugins: [singleIcons, inlineRecords(root)],
    build: { write: false, minify: false, lib: { entry, formats: ["es"] }, rolldownOptions: { external: /^(react|@fluentui)/ } },
  });
  // Library builds return an array with one result per format, here only "es".
  return (built as Rolldown.RolldownOutput[])[0]!.output[0].code;
}

test("each icon is imported separately, also with an alias or unusual formatting", async () => {
  // The Cyrillic comment makes byte offsets differ from string indexes, so statements would be cut
  // at wrong places if the two were mixed up.
  const code = await bundle(`// Значки
    import {
      AddRegular as Plus, // the usual one
      type FluentIcon,
      Delete20Filled,
    } from '@fluentui/react-icons'
    export const icons: FluentIcon[] = [Plus, Delete20Filled];`);
  expect(code).toContain('import { AddRegular } from "@fluentui/react-icons/headless/svg/add"');
  expect(code).toContain('import { Delete20Filled } from "@fluentui/react-icons/headless/svg/delete"');
  expect(code).toContain("[AddRegular, Delete20Filled]");
});

// The first case fails by its namespace specifier, the second because it is no import declaration.
test.each(['import * as icons from "@fluentui/react-icons"; export { icons };', 'export { AddRegular } from "@fluentui/react-icons";'])(
  "the build stops at %s",
  async (code) => expect(bundle(code)).rejects.toThrow(/Import icons by their names/),
);

test("extensions of records are included as plain data, without the imports of their modules", async () => {
  writeFileSync(join(root, "common/kinds.ts"), 'export const owner = { owner: true };\nexport const words = ["loans.item"] as const;');
  writeFileSync(
    join(root, "common/records/added/loans.ts"),
    `import { extend, link, many } from "#common/record.ts";
    import { owner, words } from "../../kinds.ts";
    import { user as person } from "../user.ts";
    import {
      dashboardPanel,
    } from "../dashboard.ts";
    export const userLoans = extend(person, { loans: many("loan", "userId") }, words);
    export const panelLoan = extend(dashboardPanel, { loanId: link("loan", owner) });`,
  );
  const code = await bundle('export * from "./common/records/added/loans.ts";');
  // A data: URL gives relative and package imports nothing to resolve from, so this also fails if
  // the bundle still contains one.
  const { userLoans, panelLoan } = await import(/* @vite-ignore */ `data:text/javascript,${encodeURIComponent(code)}`);
  expect(userLoans).toEqual({ kind: "user", properties: { loans: { type: "many", kind: "loan", by: "userId" } }, shown: ["loans.item"] });
  expect(panelLoan).toMatchObject({ kind: "dashboardPanels", properties: { loanId: { type: "link", kind: "loan", owner: true } } });
});

test("the build stops if extensions of records export functions", async () => {
  // JSON.stringify returns undefined for a function, which inlineRecords reports with the export's
  // name.
  writeFileSync(join(root, "common/records/added/rules.ts"), "export const isLoan = () => true;");
  await expect(bundle('export * from "./common/records/added/rules.ts";')).rejects.toThrow(/only plain data.*"isLoan"/);
});
