/*
 * Drives the list pages of simple records in a browser, with a table of paths and their
 * differences feeding one shared journey that creates, copies and renames a record. Hooks in the
 * table add what a single list needs: required input before "Create", or an extra test that runs
 * before anything is created. Renaming also returns the keys of the PATCH body, so the journey can
 * check that nothing unexpected is sent. Two further journeys use the positions list to test
 * changes that come from another tab or the API, searching, deleting, and the time before the
 * event stream opens.
 */
import type { Locator, Page } from "playwright-core";
import { expect } from "vitest";
import { extraJourney, journey } from "./support/journey.ts";
import { clickButton } from "./support/page.ts";

/**
 * Only the message name is required. A missing hook is skipped by an optional call, and missing
 * `alwaysSent` counts as an empty list.
 */
type Dictionary = {
  /** What messages call a record of this dictionary. */
  recordName: string;
  /** Fills required fields besides the name. */
  fillRequired?: (page: Page) => Promise<unknown>;
  /** Properties that are sent besides the changed ones. */
  alwaysSent?: string[];
  /** Tests further functions of the list. */
  testList?: (page: Page) => Promise<unknown>;
};

async function addRange(page: Page) {
  await clickButton(page, "Add range");
  await page.getByLabel("Name").last().fill("Basics");
}

async function addField(page: Page) {
  await clickButton(page, "Add field");
  await clickButton(page, "Text field");
  await page.getByLabel("Name").last().fill("Hobby");
}

async function addDay(page: Page) {
  await clickButton(page, "Add holiday day");
  // Typing starts in the day part, so "0503" is split into day 05 and month 03. Without the click,
  // the digits would go to whatever has the focus.
  await page.getByRole("spinbutton", { name: "Day" }).click();
  await page.keyboard.type("0503"); // 5 March.
  await page.getByLabel("Name").last().fill("Spring");
}

/**
 * Moves "Lead" from the first to the third place by keyboard, then checks the order on the page
 * and in a new response. It has to run before the journey adds a level of its own, because the
 * response is compared with exactly these five names.
 */
async function dragLevels(page: Page) {
  // A set, because the copy of a dragged row has the same name.
  const shown = async () => [
    ...new Set(
      await page
        .getByRole("listitem")
        .getByText(/^(Lead|Senior|Middle|Junior|Trainee)$/)
        .allTextContents(),
    ),
  ];
  await clickButton(page, "Toggle sorting");
  async function pickUpLead() {
    // The handle reacts to keys once it is described as draggable.
    await page.getByRole("button", { name: "Lead", exact: true }).and(page.locator("[aria-roledescription]")).focus();
    await page.keyboard.press("Space");
    // The copy of the row appears once it is picked up.
    await expect.poll(() => page.getByRole("listitem").filter({ hasText: "Lead" }).count()).toBe(2);
  }
  await pickUpLead();
  await page.keyboard.press("ArrowDown");
  await expect.poll(shown).toEqual(["Senior", "Lead", "Middle", "Junior", "Trainee"]);
  await page.keyboard.press("ArrowDown");
  const dragged = ["Senior", "Middle", "Lead", "Junior", "Trainee"];
  await expect.poll(shown).toEqual(dragged);
  await page.keyboard.press("Space");
  await page.getByText("The position level 'Lead' is successfully updated").waitFor();
  expect(await shown()).toEqual(dragged);

  // Listening starts before the click, because a response that came before the wait began would be
  // missed.
  const listResponse = page.waitForResponse((response) => response.url().includes("/api/levels?"));
  await clickButton(page, "Reload position levels list");
  // `result` holds the ids in list order, and `data.level` the records by id, so the names are
  // looked up through the ids.
  const { result, data } = await (await listResponse).json();
  expect(result.map((id: string) => data.level[id].name)).toEqual(dragged);

  // A rejected move is undone.
  await page.route("**/api/levels/*", (route) =>
    route.request().method() === "PATCH" ? route.fulfill({ status: 500 }) : route.continue(),
  );
  await pickUpLead();
  await page.keyboard.press("ArrowUp");
  // The new order has to show first. Otherwise the check for the undone move below could pass on a
  // list that never changed.
  await expect.poll(shown).toEqual(["Senior", "Lead", "Middle", "Junior", "Trainee"]);
  await page.keyboard.press("Space");
  await expect.poll(shown).toEqual(dragged);
  // The journey renames a level later, and this route would answer that PATCH with status 500 too.
  await page.unroute("**/api/levels/*");
  // A search disables dragging, so the rows are links again.
  await search(page).fill("e");
  await link(page, "Trainee").waitFor();
  // The filter "e" could otherwise hide the record that the journey creates next, since "Ґанок"
  // does not contain it.
  await search(page).fill("");
}

async function addAutomation(page: Page) {
  await clickButton(page, "Add automation");
  await clickButton(page, "Archive");
}

/** The keys are the paths of the lists. */
const dictionaries: Record<string, Dictionary> = {
  "/positions": { recordName: "position", alwaysSent: ["note"] },
  "/employments": { recordName: "employment type", alwaysSent: ["note"] },
  "/departments": { recordName: "department" },
  "/levels": { recordName: "position level", testList: dragLevels },
  "/genders": { recordName: "gender" },
  "/timetables": { recordName: "timetable" },
  "/holidays": { recordName: "holidays", fillRequired: addDay },
  "/skills": { recordName: "skill", fillRequired: addRange, alwaysSent: ["ranges"] },
  "/tags": { recordName: "tag", alwaysSent: ["applications"] },
  "/platforms": { recordName: "platform" },
  "/steps": { recordName: "step", fillRequired: addAutomation },
  "/leave/types": { recordName: "policy type" },
  "/events-types": { recordName: "events type" },
  "/fields": { recordName: "custom fields", fillRequired: addField },
  "/templates": {
    recordName: "template",
    fillRequired: (page) => page.getByRole("textbox", { name: "Text" }).fill("Hello {{Name}}"),
    alwaysSent: ["text", "note", "status"],
  },
};

/** The link of a record. It can contain more than the name. */
const link = (page: Page, name: string) => page.getByRole("link").filter({ has: page.getByText(name, { exact: true }) });
const search = (page: Page) => page.getByRole("search").getByRole("textbox");
/** The first of the fields called "Name" is that of the record. Others belong to its parts, such as the days of a holiday calendar. */
const nameField = (page: Page) => page.getByLabel("Name").first();
/**
 * `inputValue` reads the field once, so polling covers forms that get their values after they
 * appear.
 */
const expectValue = (field: Locator, value: string) => expect.poll(() => field.inputValue()).toBe(value);
/**
 * The row is found by the exact name in its link, so the menu of a record with a similar name is
 * not opened. The menu items are looked up in the whole page instead of the row.
 */
async function selectCommand(page: Page, name: string, command: string) {
  await page
    .getByRole("listitem")
    .filter({ has: link(page, name) })
    .getByRole("button", { name: "Open menu" })
    .click();
  await page.getByRole("menuitem", { name: command }).click();
}

/**
 * Matches a part of the text regardless of case, so "position 'Комора'" also finds a message that
 * starts with "The position".
 */
const waitForMessage = (page: Page, record: string, change: string) => page.getByText(`${record} is successfully ${change}`).waitFor();

/** Renames a record and returns which properties were sent. */
async function rename(page: Page, from: string, to: string) {
  await link(page, from).click();
  // Waits for the stored name, because a value filled in earlier could be overwritten when the
  // record loads.
  await expectValue(nameField(page), from);
  await nameField(page).fill(to);
  const request = page.waitForRequest((sent) => sent.method() === "PATCH");
  await clickButton(page, "Save");
  return Object.keys((await request).postDataJSON());
}

journey.for(Object.entries(dictionaries))("%s: a record is created, copied and changed", async ([path, dictionary], { company }) => {
  const { recordName, fillRequired, alwaysSent = [], testList } = dictionary;
  const page = await company.signIn("admin", path);
  await testList?.(page);
  await page.getByRole("main").getByRole("link", { name: /^Add / }).click();
  await nameField(page).fill("Ґанок");
  await fillRequired?.(page);
  await clickButton(page, "Create");
  await waitForMessage(page, `${recordName} 'Ґанок'`, "created");

  await selectCommand(page, "Ґанок", "Copy");
  await expectValue(nameField(page), "Ґанок");
  // The copy needs another name, because the renaming below looks for "Ґанок" and must find one
  // link only.
  await nameField(page).fill("Комора");
  await clickButton(page, "Create");
  await waitForMessage(page, `${recordName} 'Комора'`, "created");

  const sentProperties = await rename(page, "Ґанок", "Їдальня");
  // Both sides are sorted, so only the set of keys counts. For "/templates" it is name, note,
  // status and text.
  expect(sentProperties.sort()).toEqual(["name", ...alwaysSent].sort());
  await waitForMessage(page, `${recordName} 'Їдальня'`, "updated");
});

journey("a dictionary shows changes from another tab, and can be searched", async ({ company }) => {
  for (const name of ["Теслярня", "Комірчина"]) await company.api("admin").post("/positions", { name });
  const page = await company.signIn("admin", "/positions");
  const otherTab = await page.context().newPage();
  await otherTab.goto("/positions");
  // The old name must be visible before the change. Otherwise the new one could come from the
  // first load of this tab.
  await link(otherTab, "Теслярня").waitFor();
  await rename(page, "Теслярня", "Світлиця");
  await link(otherTab, "Світлиця").waitFor();

  // The search ignores case: "сВІТЛ" finds "Світлиця".
  await search(page).fill("сВІТЛ");
  await link(page, "Комірчина").waitFor({ state: "detached" });
  await selectCommand(page, "Світлиця", "Delete");
  await page.getByRole("dialog").getByRole("button", { name: "Delete" }).click();
  await waitForMessage(page, "position 'Світлиця'", "deleted");
  await page.reload();
  await expectValue(search(page), "сВІТЛ");
  await search(page).fill("");
  await link(page, "Комірчина").waitFor();
  // The count is read once. Waiting for the other row first ensures that the list is loaded, as an
  // empty list would pass too.
  expect(await link(page, "Світлиця").count()).toBe(0);

  await selectCommand(page, "Комірчина", "Delete");
  await page.getByRole("dialog").getByRole("button", { name: "Delete" }).click();
  await link(page, "Комірчина").waitFor({ state: "detached" });
  // The keyboard continues with a neighbouring row.
  await page.getByRole("main").locator(":is(li, tr) a:focus").waitFor();
});

extraJourney("a page shows changes that were made before its event stream opened", async ({ company }) => {
  const colleague = company.api("admin");
  const { result: id } = (await colleague.post("/positions", { name: "Гончарня" })).body;
  const page = await company.signIn("admin", "/dashboard");
  const { promise: released, resolve: release } = Promise.withResolvers<void>();
  // Holds requests for the event stream until `release` is called. The name is changed in between,
  // after the list has loaded, so the page has to catch up by itself once the stream opens.
  await page.route("**/api/sse*", (route) => released.then(() => route.continue()));
  await page.goto("/positions");
  await link(page, "Гончарня").waitFor();
  await colleague.patch(`/positions/${id}`, { name: "Кузня" });
  release();
  await link(page, "Кузня").waitFor();
});
