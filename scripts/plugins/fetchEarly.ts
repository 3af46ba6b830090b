import type { Plugin } from "vite";
import { files } from "../filePatterns.ts";

/** Code that signed-in users need next, for the dashboard and for other pages. */
const nextPages = [files("MainLayout", "DashboardRoot", "DashboardPage"), files("MainLayout", "RecordListPage")];

/** Returns a script that preloads the next files after the first paint, if the user is signed in and the page is not public. */
const preloadScript = (dashboardFiles: string, otherFiles: string) => `try {
  const isPublic = location.pathname.startsWith("/x/");
  const isSignedIn = localStorage.state.includes('"token":"');
  const isDashboard = ["/", "/dashboard"].includes(location.pathname);
  const preload = () => {
    for (const href of isDashboard ? ${dashboardFiles} : ${otherFiles})
      document.head.append(Object.assign(document.createElement("link"), { rel: "modulepreload", href }));
  };
  // Hidden pages do not paint, so they only wait for the next task.
  const afterPaint = document.hidden ? setTimeout : (callback) => requestAnimationFrame(() => setTimeout(callback));
  if (isSignedIn && !isPublic) afterPaint(preload);
} catch {
  // Nobody is signed in: without saved state, localStorage.state is undefined.
}`;

/** Preloads the code of the first page. The client starts a frame after the first paint, but its files load from the beginning. */
export const fetchEarly: Plugin = {
  name: "fetch-early",
  apply: "build",
  transformIndexHtml: {
    order: "post",
    handler(_html, { path, chunk, bundle = {} }) {
      // The gallery's page would preload everything.
      if (path !== "/index.html") return;
      const chunkOf = (name: string) => {
        const file = bundle[name];
        return file?.type === "chunk" ? file : undefined;
      };
      // The page already preloads the imports of its entry.
      const preloaded = new Set(chunk?.imports);
      /** Returns files with all their imports, except for those that are already preloaded. */
      const withImports = (names: string[]) => {
        const files = new Set<string>();
        const add = (name: string) => {
          if (preloaded.has(name) || files.has(name) || !chunkOf(name)) return;
          files.add(name);
          chunkOf(name)!.imports.forEach(add);
        };
        names.forEach(add);
        return [...files];
      };
      // The entry imports the client dynamically, a frame after the first paint.
      const startFiles = withImports([...preloaded].flatMap((name) => chunkOf(name)!.dynamicImports));
      startFiles.forEach((name) => preloaded.add(name));
      const [dashboardFiles, otherFiles] = nextPages.map((code) => {
        const names = Object.keys(bundle).filter((name) => chunkOf(name)?.moduleIds.some((id) => code.test(id)));
        return JSON.stringify(withImports(names).map((name) => `/${name}`));
      });
      return [
        ...startFiles.map((file) => ({
          tag: "link",
          attrs: { rel: "modulepreload", crossorigin: true, href: `/${file}` },
          injectTo: "head" as const,
        })),
        {
          tag: "script",
          children: preloadScript(dashboardFiles!, otherFiles!),
          injectTo: "head",
        },
      ];
    },
  },
};
