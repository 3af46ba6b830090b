import type { Plugin } from "vite";

const iconPackage = "@fluentui/react-icons";
const scriptPattern = /\.tsx?$/;

/** Returns the file of an icon: "add" for "Add20Regular", and "arrow-up" for "ArrowUpFilled". */
const fileOf = (icon: string) =>
  icon
    .replace(/\d*(Regular|Filled)$/, "")
    .replace(/(?<=[a-z])(?=[A-Z0-9])|(?<=[0-9])(?=[A-Z])|(?<=[A-Z])(?=[A-Z][a-z])/g, "-")
    .toLowerCase();

/**
 * Imports each icon from its own file, because pages would otherwise load the icons of all others. Uses the files without the icon set's
 * style engine, which would run for every rendered icon; the client has two CSS rules instead.
 */
export const singleIcons: Plugin = {
  name: "single-icons",
  apply: "build",
  enforce: "pre",
  transform(code, id) {
    const [file = ""] = id.split("?");
    if (file.includes("node_modules") || !scriptPattern.test(file) || !code.includes(iconPackage)) return undefined;
    let result = code;
    // From the end, so that earlier positions stay valid.
    for (const statement of this.parse(code, { lang: file.endsWith("x") ? "tsx" : "ts" }).body.toReversed()) {
      if (!("source" in statement) || statement.source?.value !== iconPackage) continue;
      const isType = statement.type === "ImportDeclaration" ? statement.importKind === "type" : statement.exportKind === "type";
      if (isType) continue;
      const fail = () =>
        this.error(
          `Import icons by their names, such as { AddRegular }, not: ${code.slice(statement.start, statement.end)}`,
          statement.start,
        );
      if (statement.type !== "ImportDeclaration" || statement.specifiers.length === 0) return fail();
      const imports = statement.specifiers.map((specifier) => {
        if (specifier.type !== "ImportSpecifier" || specifier.imported.type !== "Identifier") return fail();
        const { name } = specifier.imported;
        if (specifier.importKind === "type") return "";
        if (!/(Regular|Filled)$/.test(name)) return fail();
        return `import { ${name} as ${specifier.local.name} } from "${iconPackage}/headless/svg/${fileOf(name)}";`;
      });
      result = result.slice(0, statement.start) + imports.join(" ") + result.slice(statement.end);
    }
    return result;
  },
};
