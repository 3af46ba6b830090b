// With what the demo company hires: where it looks for people, how it marks them and what it writes to them.
import { platform } from "#common/records/platform.ts";
import { tag, type Tag } from "#common/records/tag.ts";
import { template, type Template } from "#common/records/template.ts";
import type { Store } from "../engine/data/store.ts";

/**
 * Only the name is in every entry: the job fair has no `url`, and the last entry has neither `url`
 * nor `note`. The entries are inserted just as they stand here.
 */
const platforms = [
  { name: "Vorkan careers", url: "https://careers.vorkan.test" },
  { name: "LinkedIn", url: "https://www.linkedin.com/jobs", note: "Two paid places a month. **Iryna** has the access." },
  { name: "Робота у Львові", url: "https://robota-lviv.test/vorkan" },
  { name: "Praca w Warszawie", url: "https://praca-warszawa.test" },
  { name: "Job fair of the Polytechnic", note: "Every April. Bring a laptop with the test tasks." },
  { name: "Recommended by employees" },
];

/**
 * `Partial` lets an entry leave out properties, while the compiler still checks the names and
 * types of those given. None of them says where the tag applies, because `fillHiring` adds that to
 * all.
 */
const tags: Partial<Tag>[] = [
  { name: "Ready to relocate", color: "sky" },
  { name: "Needs a work permit", color: "orange", note: "Talk to *Legal counsel* before the offer." },
  { name: "Silver medalist", color: "lime", note: "Came second. Ask first when the position opens again." },
  { name: "Do not contact", color: "red" },
];

/**
 * `{{Name}}` and `{{FullName}}` have no meaning in a JavaScript string, and nothing here replaces
 * them, so they are stored as they are written. The last letter is archived, which gives the demo
 * company a template in that state too.
 */
const letters: Partial<Template>[] = [
  {
    name: "Invitation to an interview",
    text: "Hello {{Name}},\n\nthank you for your application. We would like to get to know you in a **video call of 45 minutes**.\n\nWhich of these days suits you?\n\n- Tuesday after 14:00\n- Thursday before noon",
    note: "Change the days before you send it.",
  },
  {
    name: "Запрошення на співбесіду",
    text: "Вітаємо, {{Name}}!\n\nДякуємо за відгук на вакансію. Запрошуємо вас на відеодзвінок, він триватиме **45 хвилин**.\n\nКоли вам буде зручно поговорити?",
  },
  { name: "Test task", text: "Hello {{Name}},\n\nhere is the task that we spoke about. Take *three hours at most*; we value your time." },
  { name: "Offer", text: "Dear {{FullName}},\n\nwe are happy to offer you the position. All conditions are in the attached document." },
  {
    name: "Kind refusal",
    text: "Dear {{FullName}},\n\nthank you for the time that you gave us. This time we chose somebody else. May we write to you when a similar position opens?",
  },
  {
    name: "Welcome before the first day",
    text: "Hello {{Name}},\n\nwe look forward to Monday! Come at **10:00** and ask for your mentor at the reception.",
  },
  {
    name: "Invitation to the office opening",
    text: "Hello {{Name}},\n\nour office in Warsaw opens its doors. Join us!",
    status: "archived",
  },
];

/**
 * Inserts into the given store without looking for entries that exist already. It returns nothing,
 * so a part that needs one of these records must find it in the store.
 */
export function fillHiring(store: Store): void {
  for (const entry of platforms) store.insert(platform, entry);
  // The spread makes a new object, so the shared constant stays unchanged when several companies
  // are filled in one process. `applications` comes last and would win over a value in the entry.
  for (const entry of tags) store.insert(tag, { ...entry, applications: ["candidates"] });
  for (const entry of letters) store.insert(template, entry);
}
