/*
 * Checks, with stubs for the section and the visit, which relations prefetchRecord puts into its
 * request.
 */
import { expect, test, vi } from "vitest";
import type { PageVisit } from "#core/feature.ts";
import { registerExtension } from "#core/records/additions.ts";
import { prefetchRecord } from "./prepared.ts";
import type { Section } from "./section.ts";

test("the relations that other features add to a record are prefetched with it", async () => {
  // Has to come before the prefetch, which collects the added relations when it runs.
  registerExtension({ kind: "level", joins: {}, requestRelations: ["crews"] });
  const item = vi.fn<(request: object) => void>();
  const section = {
    url: "/levels",
    param: "id",
    store: { entity: "level", relations: { item: ["users"] }, item: { requests: { item } } },
  };
  // Without a location state the prefetch is not skipped, and as the path does not end in "/edit",
  // no draft is looked up and `background` stays false.
  const visit = {
    params: { id: "7" },
    location: { key: "here", pathname: "/levels/7" },
    store: { dispatch: () => ({ unwrap: () => Promise.resolve() }) },
  };
  await prefetchRecord(section as unknown as Section<any>, visit as unknown as PageVisit);
  expect(item).toHaveBeenCalledWith({ id: "7", background: false, relations: ["users", "crews"] });
});
