import type { Locator, Page } from "playwright-core";
import { expect } from "vitest";
import { journey } from "./support/journey.ts";

type Walk = {
  /** One record, as the messages call it. */
  one: string;
  /** Fills what a new record needs besides its name. */
  complete?: (page: Page) => Promise<unknown>;
  /** What the form of a known record sends besides the changes. */
  sends?: string[];
  /** False where changes by others show only when the list is loaded anew. */
  isFollowed?: boolean;
  /** What else its list can do. */
  first?: (page: Page, colleague: Page) => Promise<unknown>;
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

async function dragLevels(page: Page, colleague: Page) {
  const levels = /^(Lead|Senior|Middle|Junior|Trainee)$/;
  const shown = async (to: Page) => [...new Set(await to.getByRole("listitem").getByText(levels).allTextContents())];
  await press(page, "Toggle sorting");
  await page.getByRole("button", { name: "Lead", exact: true }).focus();
  await page.keyboard.press("Space");
  // the row is taken up once its copy follows
  await expect.poll(() => page.getByRole("listitem").filter({ hasText: "Lead" }).count()).toBe(2);
  await page.keyboard.press("ArrowDown");
  await expect.poll(() => shown(page)).toEqual(["Senior", "Lead", "Middle", "Junior", "Trainee"]);
  await page.keyboard.press("ArrowDown");
  const dragged = ["Senior", "Middle", "Lead", "Junior", "Trainee"];
  await expect.poll(() => shown(page)).toEqual(dragged);
  await page.keyboard.press("Space");
  await page.getByText("The position level 'Lead' is successfully updated").waitFor();
  expect(await shown(page)).toEqual(dragged);

  await open(colleague, "/levels");
  await link(colleague, "Lead").waitFor();
  expect(await shown(colleague)).toEqual(dragged);
  await open(colleague, "/roles");
  // a search holds them in place
  await search(page).fill("e");
  await link(page, "Trainee").waitFor();
  await search(page).fill("");
}

/** By the address of each dictionary. */
const dictionaries: Record<string, Walk> = {
  "/positions": { one: "position", sends: ["note"] },
  "/employments": { one: "employment type", sends: ["note"] },
  "/departments": { one: "department" },
  "/levels": { one: "position level", isFollowed: false, first: dragLevels },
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

/** By the menu: the client need not start anew. */
const open = (page: Page, path: string) => page.getByRole("navigation").locator(`a[href="${path}"]`).click();
// some rows say more than the name
const link = (page: Page, name: string) => page.getByRole("link").filter({ has: page.getByText(name, { exact: true }) });
const press = (page: Page, name: string) => page.getByRole("button", { name, exact: true }).click();
const search = (page: Page) => page.getByRole("search").getByRole("textbox");
// the rows of a record may have names too
const nameOf = (page: Page) => page.getByLabel("Name").first();
const holds = (field: Locator, value: string) => expect.poll(() => field.inputValue()).toBe(value);
async function choose(page: Page, name: string, command: string) {
  await page
    .getByRole("listitem")
    .filter({ has: link(page, name) })
    .getByRole("button", { name: "Open menu" })
    .click();
  await page.getByRole("menuitem", { name: command }).click();
}

async function walk(page: Page, colleague: Page, path: string, { one, complete, sends = [], isFollowed = true, first }: Walk) {
  const isDone = (name: string, done: string) => page.getByText(`${one} '${name}' is successfully ${done}`).waitFor();
  await open(page, path);
  await first?.(page, colleague);
  await page.getByRole("main").getByRole("link", { name: /^Add / }).click();
  await nameOf(page).fill("Ґанок");
  await complete?.(page);
  await press(page, "Create");
  await isDone("Ґанок", "created");
  await open(colleague, path);

  await choose(page, "Ґанок", "Copy");
  await holds(nameOf(page), "Ґанок");
  await nameOf(page).fill("Комора");
  await press(page, "Create");
  await isDone("Комора", "created");

  await link(colleague, "Ґанок").waitFor();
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
  await link(page, "Їдальня").waitFor({ state: "detached" });
}

journey(
  "every dictionary is filled, copied, changed before a colleague's eyes, searched and cleared",
  async ({ company }) => {
    const page = await company.signIn("admin", "/positions");
    const colleague = await page.context().newPage();
    await colleague.goto("/roles");
    for (const [path, steps] of Object.entries(dictionaries))
      await walk(page, colleague, path, steps).catch((cause: unknown) => {
        throw new Error(`${path}: ${cause instanceof Error ? cause.message : cause}`, { cause });
      });

    await page.reload();
    await holds(search(page), "їДАЛ");
    await search(page).fill("");
    await link(page, "Комора").waitFor();
    expect(await link(page, "Їдальня").count()).toBe(0);
  },
  200_000,
);
