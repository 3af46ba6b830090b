import type { Page } from "playwright-core";
import { expect } from "vitest";

/** Records the scripts of a page. The returned function checks that a public page has loaded little code, and none of staff pages. */
export function watchScripts(page: Page) {
  const scripts = new Map<string, Promise<number>>();
  page.on("requestfinished", (request) => {
    const { pathname } = new URL(request.url());
    if (pathname.endsWith(".js"))
      scripts.set(
        pathname,
        request.sizes().then(({ responseBodySize }) => responseBodySize),
      );
  });
  return async (staffScripts = /frame|list-pages|forms/) => {
    expect([...scripts.keys()].filter((name) => staffScripts.test(name))).toEqual([]);
    const sizes = await Promise.all(scripts.values());
    expect(sizes.reduce((sum, size) => sum + size, 0)).toBeLessThan(300 * 1024);
  };
}
