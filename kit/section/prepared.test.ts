import { expect, test, vi } from "vitest";
import type { PageVisit } from "#core/feature.ts";
import { add } from "#core/records/additions.ts";
import { prefetchRecord } from "./prepared.ts";
import type { Section } from "./section.ts";

test("what other features add to a record is asked for on the way to its page", async () => {
  add({ kind: "level", joins: {}, asks: ["crews"] });
  const item = vi.fn<(asked: object) => void>();
  const section = {
    address: "/levels",
    param: "id",
    store: { entity: "level", relations: { item: ["users"] }, item: { requests: { item } } },
  };
  const visit = {
    params: { id: "7" },
    location: { key: "here", pathname: "/levels/7" },
    store: { dispatch: () => ({ unwrap: () => Promise.resolve() }) },
  };
  await prefetchRecord(section as unknown as Section<any>, visit as unknown as PageVisit);
  expect(item).toHaveBeenCalledWith({ id: "7", background: false, relations: ["users", "crews"] });
});
