import type { Locator, Page } from "playwright-core";
import { expect } from "vitest";
import { level } from "#common/records/level.ts";
import { journey } from "./support/journey.ts";

type Walk = {
  /** One record, as the messages call it. */
  one: string;
  /** Fills what a new record needs besides its name. */
  complete?: (page: Page) => Promise<unknown>;
  /** What the form of a known record sends besides the changes. */
  sends?: string[];
  /** False where changes by others show only when the page is loaded anew. */
  isFollowed?: boolean;
};

async function addRange(page: Page) {
  await press(page, "Add range");
  await page.getByLabel("Name").last().fill("Basics");
}

async function addField(page: Page) {
  await press(page, "Add field");
  await press(page, "Text field");
  await page.getByLabel("Name").last().fill("Hobby");
}

async function addDay(page: Page) {
  await press(page, "Add holiday day");
  await page.getByRole("spinbutton", { name: "Day" }).click();
  await page.keyboard.type("0503");
  await page.getByLabel("Name").last().fill("Spring");
}

/** By the address of each dictionary. */
const dictionaries: Record<string, Walk> = {
  "/positions": { one: "position", sends: ["note"] },
  "/employments": { one: "employment type", sends: ["note"] },
  "/departments": { one: "department" },
  "/levels": { one: "position level", isFollowed: false },
  "/genders": { one: "gender" },
  "/timetables": { one: "timetable" },
  "/holidays": { one: "holidays", complete: addDay },
  "/skills": { one: "skill", complete: addRange, sends: ["ranges"] },
  "/tags": { one: "tag", sends: ["applications"] },
  "/platforms": { one: "platform" },
  "/fields": { one: "custom fields", complete: addField },
  "/templates": {
    one: "template",
    complete: (page) => page.getByRole("textbox", { name: "Text" }).fill("Hello {{Name}}"),
    sends: ["text", "note", "status"],
  },
};

// some rows say more than the name
const link = (page: Page, name: string) => page.getByRole("link").filter({ has: page.getByText(name, { exact: true }) });
const press = (page: Page, name: string) => page.getByRole("button", { name, exact: true }).click();
const search = (page: Page) => page.getByRole("search").getByRole("textbox");
// the rows of a record may have names too
const nameOf = (page: Page) => page.getByLabel("Name").first();
const holds = (field: Locator, value: string) => expect.poll(() => field.inputValue(), { timeout: 10_000 }).toBe(value);
async function choose(page: Page, name: string, command: string) {
  await page
    .getByRole("listitem")
    .filter({ has: link(page, name) })
    .getByRole("button", { name: "Open menu" })
    .click();
  await page.getByRole("menuitem", { name: command }).click();
}

async function walk(page: Page, colleague: Page, path: string, { one, complete, sends = [], isFollowed = true }: Walk) {
  const isDone = (name: string, done: string) => page.getByText(`${one} '${name}' is successfully ${done}`).waitFor();
  await page.goto(`${path}/new`);
  await nameOf(page).fill("Ґанок");
  await complete?.(page);
  await press(page, "Create");
  await isDone("Ґанок", "created");
  await colleague.goto(path);
  await link(colleague, "Ґанок").waitFor();

  await choose(page, "Ґанок", "Copy");
  await holds(nameOf(page), "Ґанок");
  await nameOf(page).fill("Комора");
  await press(page, "Create");
  await isDone("Комора", "created");

  await link(page, "Ґанок").click();
  await holds(nameOf(page), "Ґанок");
  await nameOf(page).fill("Їдальня");
  const request = page.waitForRequest((sent) => sent.method() === "PATCH");
  await press(page, "Save");
  expect(Object.keys((await request).postDataJSON()).sort()).toEqual(["name", ...sends].sort());
  await isDone("Їдальня", "updated");
  if (isFollowed) await link(colleague, "Їдальня").waitFor();

  await search(page).fill("їДАЛ");
  await link(page, "Комора").waitFor({ state: "detached" });
  await choose(page, "Їдальня", "Delete");
  await page.getByRole("dialog").getByRole("button", { name: "Delete" }).click();
  await isDone("Їдальня", "deleted");
  await page.reload();
  await holds(search(page), "їДАЛ");
  await search(page).fill("");
  await link(page, "Комора").waitFor();
  expect(await link(page, "Їдальня").count()).toBe(0);
}

journey(
  "every dictionary is filled, copied, changed before a colleague's eyes, searched and cleared",
  async ({ company }) => {
    const [admin, owner] = await Promise.all([company.signIn("admin"), company.signIn("owner")]);
    for (const [path, steps] of Object.entries(dictionaries))
      await walk(admin, owner, path, steps).catch((cause: unknown) => {
        throw new Error(`${path}: ${cause instanceof Error ? cause.message : cause}`, { cause });
      });
  },
  300_000,
);

journey("levels stay in the order into which they were dragged, and a search holds them in place", async ({ company }) => {
  const page = await company.signIn("owner", "/levels");
  const names = ["Lead", "Senior", "Middle", "Junior", "Trainee"];
  const shown = async () =>
    [...new Set(await page.getByRole("listitem").getByRole("button").allTextContents())].filter((name) => names.includes(name));
  await press(page, "Toggle sorting");
  await page.getByRole("button", { name: "Lead", exact: true }).focus();
  await page.keyboard.press("Space");
  // the row is taken up once its copy follows
  await expect.poll(() => page.getByRole("listitem").filter({ hasText: "Lead" }).count()).toBe(2);
  await page.keyboard.press("ArrowDown");
  await expect.poll(shown).toEqual(["Senior", "Lead", "Middle", "Junior", "Trainee"]);
  await page.keyboard.press("ArrowDown");
  const dragged = ["Senior", "Middle", "Lead", "Junior", "Trainee"];
  await expect.poll(shown).toEqual(dragged);
  await page.keyboard.press("Space");
  await page.getByText("The position level 'Lead' is successfully updated").waitFor();
  expect(await shown()).toEqual(dragged);

  const stored = company.service.tenants.default!.store.find(level, "name <> ?", "Комора");
  expect(stored.toSorted((a, b) => b.ordering! - a.ordering!).map(({ name }) => name)).toEqual(dragged);
  await search(page).fill("e");
  await link(page, "Trainee").waitFor();
});
