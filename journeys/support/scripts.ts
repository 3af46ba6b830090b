import type { Page } from "playwright-core";
import { expect } from "vitest";

/** Follows which scripts a page fetches. What is returned sees that a stranger got little, and nothing of the staff's pages. */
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
  return async (staffs = /frame|list-pages|forms/) => {
    expect([...scripts.keys()].filter((name) => staffs.test(name))).toEqual([]);
    const sizes = await Promise.all(scripts.values());
    expect(sizes.reduce((sum, size) => sum + size, 0)).toBeLessThan(300 * 1024);
  };
}
