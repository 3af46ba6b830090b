/*
 * Stores the demo tags and returns their ids grouped by use, so that other demo data can refer to
 * them.
 */
import { tag, type Tag, type TagApplication } from "#common/records/tag.ts";
import type { Demo } from "../demo/demo.ts";

/** Tags for employees, for candidates, and for the difficulty of questions. */
const tags = {
  users: { Mentor: { color: "indigo" }, "First aid": { color: "red" }, "Works remotely": { color: "teal" } },
  candidates: {
    "Ready to relocate": { color: "sky" },
    "Needs a work permit": { color: "orange", note: "Talk to *Legal counsel* before the offer." },
    "Silver medalist": { color: "lime", note: "Came second. Ask first when the position opens again." },
    "Do not contact": { color: "red" },
  },
  questions: { Junior: { color: "lime" }, Middle: { color: "sky" }, Senior: { color: "purple" } },
} satisfies Partial<Record<TagApplication, Record<string, Partial<Tag>>>>;

/** Returns the ids of the tags by their use. */
export function fillTags({ store }: Demo) {
  // Each tag is stored with a single application, the key of its group. The ids keep the order of
  // the entries above, so reordering the tags changes which id stands at a position.
  const fill = (application: keyof typeof tags) =>
    Object.entries<Partial<Tag>>(tags[application]).map(([name, values]) =>
      store.insert(tag, { name, ...values, applications: [application] }),
    );
  return { users: fill("users"), candidates: fill("candidates"), questions: fill("questions") };
}
