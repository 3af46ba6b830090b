import type { Plugin } from "vite";

/** What those who are signed in need next, on their panel or elsewhere; the page names it ahead of the code that imports it. */
const soon = [/\/(MainLayout|DashboardRoot|DashboardPage)\.tsx$/, /\/(MainLayout|RecordListPage)\.tsx$/];

/** The client's code starts a frame after the page's first paint, but what everybody needs is fetched from the first moment on. */
export const fetchEarly: Plugin = {
  name: "fetch-early",
  apply: "build",
  transformIndexHtml: {
    order: "post",
    handler(_html, { path, chunk, bundle = {} }) {
      // the gallery would fetch all that it could show
      if (path !== "/index.html") return;
      const part = (name: string) => {
        const file = bundle[name];
        return file?.type === "chunk" ? file : undefined;
      };
      // the entry's own imports are named in the page already
      const named = new Set(chunk?.imports);
      /** These files with all that they import, beyond what is named. */
      const whole = (names: string[]) => {
        const files = new Set<string>();
        const add = (name: string) => {
          if (named.has(name) || files.has(name) || !part(name)) return;
          files.add(name);
          part(name)!.imports.forEach(add);
        };
        names.forEach(add);
        return [...files];
      };
      const first = whole([...named].flatMap((name) => part(name)!.dynamicImports));
      first.forEach((name) => named.add(name));
      const [panel, others] = soon.map((code) => {
        const names = Object.keys(bundle).filter((name) => part(name)?.moduleIds.some((id) => code.test(id)));
        return JSON.stringify(whole(names).map((name) => `/${name}`));
      });
      return [
        ...first.map((file) => ({
          tag: "link",
          attrs: { rel: "modulepreload", crossorigin: true, href: `/${file}` },
          injectTo: "head" as const,
        })),
        {
          tag: "script",
          children: `try {
  if (!location.pathname.startsWith("/x/") && localStorage.state.includes('"token":"'))
    (document.hidden ? setTimeout : (load) => requestAnimationFrame(() => setTimeout(load)))(() => {
      for (const href of /^.(dashboard)?$/.test(location.pathname) ? ${panel} : ${others}) document.head.append(Object.assign(document.createElement("link"), { rel: "modulepreload", href }));
    });
} catch {}`,
          injectTo: "head",
        },
      ];
    },
  },
};
