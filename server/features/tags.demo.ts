import { tag, type Tag, type TagApplication } from "#common/records/tag.ts";
import type { Demo } from "../demo/demo.ts";

/** What everybody can be marked with, what hiring marks its candidates with, and how hard questions are. */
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

/** The ids by what the tags are for. */
export function fillTags({ store }: Demo) {
  const fill = (application: keyof typeof tags) =>
    Object.entries<Partial<Tag>>(tags[application]).map(([name, values]) =>
      store.insert(tag, { name, ...values, applications: [application] }),
    );
  return { users: fill("users"), candidates: fill("candidates"), questions: fill("questions") };
}
