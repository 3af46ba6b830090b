/*
 * Reports static imports and re-exports that reach into a feature by a file other than its
 * public.ts. One check serves three kinds of statement: it resolves the specifier to an absolute
 * path and compares that path's feature with the linted file's. Files outside server/features have
 * no feature of their own, so the same border holds for them.
 */
import { dirname, relative, resolve, sep } from "node:path";

// Lint rules of this project.

const root = resolve(import.meta.dirname, "..");
const features = resolve(root, "server/features");

type Import = { source?: { value?: unknown } | null };
type Context = { filename: string; report: (problem: { node: object; message: string }) => void };

/** Returns "users" for "server/features/users.ts" and all files in "server/features/users/". */
function featureOf(path: string): string | undefined {
  const [name = ""] = relative(features, path).split(sep);
  return name === ".." ? undefined : name.replace(/\.ts$/, "");
}

/** Features of the service can only import `public.ts` of each other. */
const featureBorders = {
  create(context: Context) {
    const own = featureOf(context.filename);
    function check(node: Import): void {
      const from = node.source?.value;
      // Exports without a source and imports of packages end here.
      if (typeof from !== "string" || !/^(\.|#server\/)/.test(from)) return;
      // Without its "#", "#server/features/users/list.ts" is a path from the root.
      const path = from.startsWith(".") ? resolve(dirname(context.filename), from) : resolve(root, from.slice(1));
      const other = featureOf(path);
      if (other === undefined || other === own || path === resolve(features, other, "public.ts")) return;
      const hint = "Features that depend on this one handle the events of service.emit (server/README.md).";
      context.report({ node, message: `Of "${other}" only server/features/${other}/public.ts may be used. ${hint}` });
    }
    return { ImportDeclaration: check, ExportNamedDeclaration: check, ExportAllDeclaration: check };
  },
};

export default { meta: { name: "vorkan" }, rules: { "feature-borders": featureBorders } };
