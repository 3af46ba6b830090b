import type { Page } from "playwright-core";
import { expect } from "vitest";

/** Maximum size of a public page's scripts in bytes, compressed. */
const maxPublicSize = 300 * 1024;
/** Matches the names of scripts that only staff pages need. */
const defaultStaffScripts = /frame|list-pages|forms/;

/** Records the scripts that a public page loads. The returned function checks that they are small, and that none is for staff pages. */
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
  return async (staffScripts = defaultStaffScripts) => {
    expect([...scripts.keys()].filter((name) => staffScripts.test(name))).toEqual([]);
    const sizes = await Promise.all(scripts.values());
    expect(sizes.reduce((sum, size) => sum + size, 0)).toBeLessThan(maxPublicSize);
  };
}
