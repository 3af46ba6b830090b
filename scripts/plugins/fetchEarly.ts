import type { Plugin } from "vite";

/** Code that signed-in users need next, for the dashboard and for other pages. */
const nextPages = [/\/(MainLayout|DashboardRoot|DashboardPage)\.tsx$/, /\/(MainLayout|RecordListPage)\.tsx$/];

/** Preloads the code of the first page. The client starts a frame after the first paint, but its files load from the beginning. */
export const fetchEarly: Plugin = {
  name: "fetch-early",
  apply: "build",
  transformIndexHtml: {
    order: "post",
    handler(_html, { path, chunk, bundle = {} }) {
      // The gallery would preload everything.
      if (path !== "/index.html") return;
      const chunkOf = (name: string) => {
        const file = bundle[name];
        return file?.type === "chunk" ? file : undefined;
      };
      // The page already preloads the imports of its entry.
      const preloaded = new Set(chunk?.imports);
      /** Returns these files with all imports that are not preloaded yet. */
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
          children: `try {
  if (!location.pathname.startsWith("/x/") && localStorage.state.includes('"token":"'))
    (document.hidden ? setTimeout : (load) => requestAnimationFrame(() => setTimeout(load)))(() => {
      for (const href of /^.(dashboard)?$/.test(location.pathname) ? ${dashboardFiles} : ${otherFiles}) document.head.append(Object.assign(document.createElement("link"), { rel: "modulepreload", href }));
    });
} catch {}`,
          injectTo: "head",
        },
      ];
    },
  },
};
