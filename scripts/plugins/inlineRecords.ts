import { existsSync } from "node:fs";
import { relative, resolve, sep } from "node:path";
import { isDeepStrictEqual } from "node:util";
import type { Plugin } from "vite";
import { importUncached } from "./importUncached.ts";

/** Removes undefined properties, as JSON does. */
function withoutUndefined(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(withoutUndefined);
  if (typeof value !== "object" || value === null || Object.getPrototypeOf(value) !== Object.prototype) return value;
  const properties = Object.entries(value).filter(([, property]) => property !== undefined);
  return Object.fromEntries(properties.map(([name, property]) => [name, withoutUndefined(property)]));
}

/**
 * Replaces modules about records by their evaluated exports. Every page needs relations, extensions and the permissions of forms, but few
 * need all fields, limits and sections, so unused declarations are removed from the client.
 */
export function inlineRecords(root = "."): Plugin {
  const declarations = resolve(root, "common/record.ts");
  const relations = resolve(root, "core/records/relations.ts");
  const extensionsFolder = resolve(root, "common/records/added") + sep;
  const permissions = resolve(root, "common/permissions/formKeys.ts");
  return {
    name: "inline-records",
    apply: "build",
    enforce: "pre",
    buildStart() {
      for (const file of [declarations, relations, extensionsFolder, permissions])
        if (!existsSync(file)) this.error(`${relative(".", file)} is missing: correct its path in scripts/plugins/inlineRecords.ts`);
    },
    async load(id) {
      const file = resolve(id);
      if (file !== relations && file !== permissions && !file.startsWith(extensionsFolder)) return undefined;
      const exported = Object.entries(await importUncached(file));
      return exported
        .map(([name, value]) => {
          const data = JSON.stringify(value);
          if (data === undefined || !isDeepStrictEqual(JSON.parse(data), withoutUndefined(value)))
            this.error(`${relative(".", file)} may export only plain data, since it runs when the client is built: "${name}" is not`);
          return name === "default" ? `export default ${data};` : `export const ${name} = ${data};`;
        })
        .join("\n");
    },
    /** Marks the functions that declare records as free of side effects, so that unused declarations are removed. */
    transform(code, id) {
      if (resolve(id) !== declarations) return undefined;
      const positions = this.parse(code, { lang: "ts" }).body.flatMap((statement) => {
        if (statement.type !== "ExportNamedDeclaration") return [];
        const { declaration } = statement;
        const isFunction =
          declaration?.type === "FunctionDeclaration" ||
          (declaration?.type === "VariableDeclaration" && declaration.declarations[0]?.init?.type === "ArrowFunctionExpression");
        return isFunction ? [statement.start] : [];
      });
      return positions.reduceRight(
        (text, position) => `${text.slice(0, position)}/* @__NO_SIDE_EFFECTS__ */ ${text.slice(position)}`,
        code,
      );
    },
  };
}
