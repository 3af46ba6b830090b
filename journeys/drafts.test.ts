/*
 * Tests how unsaved form input is kept as a draft: when one is created, how it is found and opened
 * again, and when it is removed. The number in the badge of the navigation link is the common
 * measure, and most journeys poll it together with the name field, since both update after the
 * action that changes them. Other journeys change records or a password through the API while a
 * form is open, hold back a request, or work in two tabs that share one storage. The last one
 * writes drafts straight into local storage, reloads, and compares what their forms send.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { department } from "#common/records/department.ts";
import { gender } from "#common/records/gender.ts";
import { inventoryTypeBlock, inventoryTypeBlockField } from "#common/records/inventoryType.ts";
import { location as office } from "#common/records/location.ts";
import { position } from "#common/records/position.ts";
import { skillRange } from "#common/records/skill.ts";
import { journey } from "./support/journey.ts";
import { clickButton } from "./support/page.ts";

const readName = (page: Page) => page.getByLabel("Name").inputValue();
/** The menu's link to the drafts, with their number in a badge. */
const draftsLink = (page: Page) => page.getByRole("navigation").getByRole("link", { name: /^Drafts/ });
/**
 * The text of the link is the label followed by the badge: "Drafts1" gives "1", and "Drafts"
 * without a badge gives an empty string. That is why no drafts are expected as "" below, not as
 * "0".
 */
const draftCount = async (page: Page) => (await draftsLink(page).textContent())!.replace("Drafts", "");

journey("copying a record creates one draft, which does not fill the form of the next new record", async ({ company }) => {
  const page = await company.signIn("owner", "/positions");
  const row = page.getByRole("listitem").filter({ hasText: "Backend engineer" });
  await row.getByRole("button", { name: "Open menu" }).click();
  await page.getByRole("menuitem", { name: "Copy" }).click();
  await page.getByRole("button", { name: /^Document loaded from drafts/ }).waitFor();
  // Name and number are polled as a pair, so both have to be right at the same moment. The same
  // check after the reload shows that loading the draft again does not store a second one.
  await expect.poll(async () => [await readName(page), await draftCount(page)]).toEqual(["Backend engineer", "1"]);
  await page.reload();
  await page.getByRole("button", { name: /^Document loaded from drafts/ }).waitFor();
  await expect.poll(async () => [await readName(page), await draftCount(page)]).toEqual(["Backend engineer", "1"]);

  await page.getByRole("navigation").locator("a[href='/positions/new']").click();
  await clickButton(page, "Confirm");
  // A missing field gives undefined, which differs from the empty string, so the wait goes on
  // while no form is rendered. It ends once an empty name field is there.
  await page.waitForFunction(() => document.querySelector<HTMLInputElement>("#name")?.value === "");

  await draftsLink(page).click();
  await page.getByRole("link", { name: "Backend engineer" }).click();
  await expect.poll(() => readName(page)).toBe("Backend engineer");
  await page.getByLabel("Name").fill("Platform engineer");
  await clickButton(page, "Create");
  await page.getByText("The position 'Platform engineer' is successfully created").waitFor();
  // Creating the record from its draft uses the draft up, so the badge disappears.
  await expect.poll(() => draftCount(page)).toBe("");
});

journey("drafts can be found by a part of their name, and are deleted on sign-out", async ({ company }) => {
  const page = await company.signIn("owner", "/positions/new");
  await page.getByLabel("Name").fill("Translator");
  await clickButton(page, "Save draft");
  await page.getByRole("link", { name: /Legal counsel/ }).click();
  await page.getByLabel("Name").fill("Head of legal");
  await draftsLink(page).click();
  // The button is searched in the dialog that opens on leaving a changed form, because the form
  // has a button of the same name.
  await page.getByRole("dialog").getByRole("button", { name: "Save draft" }).click();

  // The search finds parts of a name regardless of case: "LAT" is in "Translator", but not in
  // "Head of legal".
  await page.getByPlaceholder("Search drafts").fill("LAT");
  await page.getByRole("link", { name: "Head of legal" }).waitFor({ state: "detached" });
  // While the search is on, the badge shows only the match. The other draft still exists, and is
  // opened after the search is cleared.
  await expect.poll(() => draftCount(page)).toBe("1");
  await clickButton(page, "Clear");
  await page.getByRole("link", { name: "Head of legal" }).click();
  await expect.poll(() => readName(page)).toBe("Head of legal");
  // Deletes the draft.
  await page.getByRole("button", { name: /^Document loaded from drafts/ }).click();
  // Without its draft, the form falls back to the stored name of the record.
  await expect.poll(() => readName(page)).toBe("Legal counsel");

  const stored = () => page.evaluate(() => localStorage.getItem("state"));
  // Shows that the draft was in storage before signing out. Otherwise its absence afterwards would
  // prove nothing.
  expect(await stored()).toContain("Translator");
  await clickButton(page, "Iryna Marchenko");
  await page.getByRole("menuitem", { name: "Exit App" }).click();
  await page.waitForURL("**/auth");
  await expect.poll(stored).not.toContain("Translator");
});

journey("a draft contains no password", async ({ company }) => {
  const page = await company.signIn("owner", "/users/new");
  await page.getByLabel("First name").fill("Yaryna");
  await page.locator("section", { hasText: "Password" }).getByRole("button", { name: "Open dropdown" }).click();
  await page.getByLabel("Set the password manually").check();
  await page.locator("input[type=password]").fill("a long secret");
  await clickButton(page, "Save draft");
  // Serialises both storages with all their keys, so the password would be found wherever it was
  // written.
  const stored = () => page.evaluate(() => JSON.stringify([{ ...localStorage }, { ...sessionStorage }]));
  // Waits until the draft is written. Only then does the missing password in the next line mean
  // something.
  await expect.poll(stored).toContain("Yaryna");
  expect(await stored()).not.toContain("a long secret");
});

// Pages of one browser context share local storage, which makes the second page behave like
// another tab of the same user. Its form holds unsaved input for the same record that the first
// tab saves a draft of.
journey("drafts of another tab appear without a reload, but not in a form that is open", async ({ company }) => {
  const page = await company.signIn("owner", "/positions");
  const otherTab = await page.context().newPage();
  await otherTab.goto("/positions");
  await otherTab.getByRole("link", { name: /Legal counsel/ }).click();
  await otherTab.getByLabel("Name").fill("Lawyer");

  await page.getByRole("link", { name: /Legal counsel/ }).click();
  await page.getByLabel("Name").fill("Head of legal");
  await clickButton(page, "Save draft");
  await page.goto("/positions/new");
  await page.getByLabel("Name").fill("Translator");
  await clickButton(page, "Save draft");
  // Two drafts are saved by now, but this tab counts only "Translator". The other one belongs to
  // the record whose form is open here.
  await expect.poll(() => draftCount(otherTab)).toBe("1");
  // The draft "Head of legal" is for this very record, and still must not replace what the user
  // has typed in the open form.
  expect(await readName(otherTab)).toBe("Lawyer");

  await draftsLink(page).click();
  await page.getByRole("link", { name: "Translator" }).click();
  await page.getByRole("button", { name: /^Document loaded from drafts/ }).click();
  // The first tab still counts one draft, as the next line shows. It is that of the record open
  // here, so this badge is empty.
  await expect.poll(() => draftCount(otherTab)).toBe("");
  await expect.poll(() => draftCount(page)).toBe("1");
});

journey("if the browser's storage is full, a message warns that the draft cannot be stored", async ({ company }) => {
  const page = await company.signIn("owner", "/positions/new");
  // Makes each write to storage fail as a full one does. The replacement lives in the loaded page
  // only, so a reload would bring the real method back.
  await page.evaluate(() => {
    Storage.prototype.setItem = () => {
      throw new DOMException("Full", "QuotaExceededError");
    };
  });
  await page.getByLabel("Name").fill("Translator");
  await clickButton(page, "Save draft");
  await page.getByText("This browser has no room left to keep drafts").waitFor();
  // The draft is still counted, because a failed write does not remove it from the running page.
  await expect.poll(() => draftCount(page)).toBe("1");
});

journey("a draft of a deleted record creates a new one", async ({ company }) => {
  const colleague = company.api("admin");
  const { body } = await colleague.post("/positions", { name: "Archivist", note: "Keeps the papers" });
  const page = await company.signIn("owner", `/positions/${body.result}/edit`);
  // The form has to be filled from the record before the record is deleted, as the draft takes its
  // other values from there.
  await expect.poll(() => readName(page)).toBe("Archivist");
  await page.getByLabel("Name").fill("Head archivist");
  await colleague.delete(`/positions/${body.result}`);
  await clickButton(page, "Save draft");
  await draftsLink(page).click();
  await page.getByRole("link", { name: "Head archivist" }).click();
  await expect.poll(() => readName(page)).toBe("Head archivist");
  // After a reload, the values can come only from the draft, since the record no longer exists.
  await page.reload();
  await expect.poll(() => readName(page)).toBe("Head archivist");
  await clickButton(page, "Create");
  await page.getByText("The position 'Head archivist' is successfully created").waitFor();
  const { store } = company;
  // The note was never typed into the form. Finding it in the new record shows that the draft
  // keeps all values of the deleted one, not just the changed name. Comparing the whole list also
  // shows that exactly one record was created.
  expect(store.find(position, "name = 'Head archivist'").map(({ note }) => note)).toEqual(["Keeps the papers"]);
});

journey("if a save fails after the user has left the form, its input becomes a draft without confirmation", async ({ company }) => {
  const page = await company.signIn("owner", "/positions/new");
  const { promise: released, resolve: release } = Promise.withResolvers<void>();
  // Holds the POST until `release` is called, then lets it fail like a broken connection. Other
  // requests to the same address pass, because the list that is opened meanwhile needs them.
  await page.route("**/api/positions*", (route) =>
    route.request().method() === "POST" ? released.then(() => route.abort()) : route.continue(),
  );
  await page.getByLabel("Name").fill("Falconer");
  await clickButton(page, "Create");
  await page.getByRole("navigation").locator("a[href='/positions']").click();
  // The search field of the list proves that the form is gone before the save fails. Releasing the
  // request earlier would test a failure in an open form instead.
  await page.getByPlaceholder("Search positions").waitFor();
  release();
  await expect.poll(() => draftCount(page)).toBe("1");
  await draftsLink(page).click();
  await page.getByRole("link", { name: "Falconer" }).click();
  await expect.poll(() => readName(page)).toBe("Falconer");
});

journey("a draft restores values, also in cards that are collapsed by default", async ({ company }) => {
  const page = await company.signIn("recruiter", "/candidates/new");
  const contacts = page.locator("section").filter({ has: page.getByRole("heading", { name: "Additional contacts" }) });
  // Locators are evaluated on each use, so this one also finds the field in the form that is
  // opened from the draft.
  const value = contacts.getByRole("textbox", { name: "Value" });
  await contacts.getByRole("button", { name: "Open dropdown" }).click();
  await clickButton(page, "Add Contact");
  await value.fill("@yaryna");
  const applicationCard = page.locator("section").filter({ has: page.getByRole("heading", { name: "About the application" }) });
  await applicationCard.getByRole("button", { name: "Open dropdown" }).click();
  await applicationCard.getByLabel("Notice period").fill("Two weeks");
  await clickButton(page, "Save draft");
  await draftsLink(page).click();
  // The draft has no first or last name, so the list of drafts shows this text for it.
  await page.getByRole("link", { name: "Name not set" }).click();
  // The test does not open the card this time. Searching by role skips hidden elements, so the
  // field is found only if the card has opened by itself.
  await expect.poll(() => value.inputValue()).toBe("@yaryna");
  await expect.poll(() => applicationCard.getByLabel("Notice period").inputValue()).toBe("Two weeks");
});

journey("going back from a changed form asks for confirmation, once for several presses", async ({ company }) => {
  const page = await company.signIn("owner", "/positions");
  const open = (name: string) => page.getByRole("link", { name }).click();
  // Adds a history entry for the same page, as links within a page do.
  await page.evaluate(() => void (location.hash = "list"));
  await open("Backend engineer");
  await open("Back to positions");
  await open("Legal counsel");
  await page.getByLabel("Name").fill("Head of legal");
  // Both steps back are requested in one go, before the page can react to the first, as with quick
  // presses of the button.
  await page.evaluate(() => {
    history.back();
    history.back();
  });
  // Searches the dialog, because the form also has a button "Cancel".
  await page.getByRole("dialog").getByRole("button", { name: "Cancel", exact: true }).click();
  // Cancelling must restore the address as well as keep the input, so both are compared together.
  // They are polled because the browser changes its history asynchronously.
  await expect
    .poll(async () => [new URL(page.url()).pathname, await readName(page)])
    .toEqual([expect.stringMatching(/edit$/), "Head of legal"]);
  await page.evaluate(() => history.back());
  await clickButton(page, "Confirm");
  await page.getByPlaceholder("Search positions").waitFor();
  // A confirmation left over from the double press would still be open here.
  await page.getByRole("dialog").waitFor({ state: "detached" });
});

journey("a user whose password is changed sees a message, and finds unsaved input as a draft after signing in", async ({ company }) => {
  const page = await company.signIn("recruiter", "/candidates/new");
  await page.getByLabel("First name").fill("Yaryna");
  const { id } = company.api("recruiter");
  // The admin changes the password while the recruiter's form has unsaved input. The status is
  // checked here, because a refused change would otherwise only show as a missing message below.
  expect((await company.api("admin").patch(`/users/common/${id}`, { password: "another" })).status).toBe(200);

  await page.getByText("Your password has been changed.").waitFor();
  await page.getByText("You will find what was not saved among your drafts.").waitFor();
  // The explanation has to survive a reload, so it cannot live only in the memory of the page.
  await page.reload();
  await page.getByText("Your password has been changed.").waitFor();
  await page.getByLabel("Email").fill("recruiter@vorkan.test");
  await page.getByLabel("Password", { exact: true }).fill("another");
  await clickButton(page, "Login");
  await page.waitForURL("**/dashboard");
  await expect.poll(() => draftCount(page)).toBe("1");
  await draftsLink(page).click();
  await page.getByRole("link", { name: "Yaryna" }).click();
  await expect.poll(() => page.getByLabel("First name").inputValue()).toBe("Yaryna");
});

journey("drafts of another client open with all their values, but without a password", async ({ company }) => {
  const { store } = company;
  const { id: userId } = company.user("hr");
  // The condition "true" matches every record, so this takes the first one of the given type. The
  // test data must contain at least one.
  const idOf = (record: Parameters<typeof store.find>[0]) => store.find(record, "true")[0]!.id;
  const [departmentId, positionId, locationId, genderId] = [department, position, office, gender].map(idOf);
  const jobValues = { roleId: company.user("employee").roleId, departmentId, positionId, locationId };
  const field = store.find(inventoryTypeBlockField, "type = 'TEXT'")[0]!;
  const block = store.get(inventoryTypeBlock, field.blockId)!;
  const { id: rangeId, skillId } = store.find(skillRange, "true")[0]!;

  /** Type, name and content of the drafts, and what their forms send. */
  const drafts: [type: string, name: string, data: object, sent: object][] = [
    [
      "users",
      "Solomiia Hnatiuk",
      {
        firstName: "Solomiia",
        lastName: "Hnatiuk",
        email: "solomiia@vorkan.test",
        gender: genderId,
        role: jobValues.roleId,
        department: departmentId,
        position: positionId,
        location: locationId,
        hireDate: "2026-03-02T00:00:00.000+02:00",
        skillRangeIds: [{ skillId, rangeId, ordering: 0 }],
        educations: "unreadable",
        password: "a long secret",
      },
      { ...jobValues, gender: genderId, hireDate: "2026-03-02", password: null, skills: [{ skillId, rangeId }] },
    ],
    ["departments", "Archive", { name: "Archive", headUser: userId, parent: departmentId }, { headUserId: userId, parentId: departmentId }],
    // Earlier versions of this client saved the names of the form.
    ["departments", "Library", { name: "Library", headUserId: userId, note: "Quiet" }, { headUserId: userId, note: "Quiet" }],
    [
      "forms",
      "Lunch",
      {
        name: "Lunch",
        status: "enable",
        type: "survey",
        scale: { type: "choice", payload: { variants: "no-yes" } },
        fields: [{ question: "Soup?", fieldType: "text", isRequired: true, verify: true, grid: { columns: [{ label: "" }], rows: [] } }],
        responsible: userId,
      },
      { responsible: userId, fields: [{ question: "Soup?" }] },
    ],
    [
      "processes",
      "Farewell",
      {
        name: "Farewell",
        isHidden: true,
        treads: [{ name: "Cake", type: "text", selfApproved: true, responsible: [{ type: "supervisor" }] }],
      },
      { treads: [{ name: "Cake", selfApproved: false, responsible: [{ type: "supervisor" }] }] },
    ],
    [
      "inventory",
      "Globe",
      { name: "Globe", inventoryTypeId: block.inventoryTypeId, fields: { [field.id]: { value: "C7", payload: {} } } },
      { fields: expect.arrayContaining([{ fieldId: field.id, value: "C7" }]) },
    ],
    ["tests/questions-collections", "Sailing", { title: "Sailing" }, { title: "Sailing" }],
  ];
  // The drafts are added to the state that signing in has left in storage, whose other parts are
  // kept. Their ids run from "draft-0" in the order of the list.
  const page = await company.signIn("owner", "/drafts");
  const stored = () => page.evaluate(() => localStorage.state as string);
  await page.evaluate((list) => {
    const forms = list.map(([type, name, data], index) => ({ id: `draft-${index}`, createdAt: index, type, mode: "create", name, data }));
    localStorage.state = JSON.stringify({
      ...JSON.parse(localStorage.state),
      drafts: { forms: Object.fromEntries(forms.map((form) => [form.id, form])) },
    });
  }, drafts);
  // The running page does not read what was written directly to storage, so it has to start again.
  await page.reload();
  // The password must be gone from storage after loading, before any draft is opened.
  await expect.poll(stored).not.toContain("a long secret");
  for (const [index, [, name, , sent]] of drafts.entries()) {
    await draftsLink(page).click();
    await page.getByRole("link", { name }).click();
    const request = page.waitForRequest((one) => one.method() === "POST");
    await clickButton(page, "Create");
    // Only the listed properties are compared, and the body may contain more. The hire date shows
    // why the form must not convert to UTC: midnight of 2 March at +02:00 is still 1 March there,
    // but 2026-03-02 has to be sent. The unreadable educations must not keep the rest of that
    // draft from being sent.
    expect((await request).postDataJSON()).toMatchObject(sent);
    // Each created record uses up its draft. With seven drafts, the badge shows 6 after the first
    // and 1 after the sixth. After the last, the result 0 becomes an empty string, since the badge
    // is then missing.
    await expect.poll(() => draftCount(page)).toBe(String(drafts.length - index - 1 || ""));
  }
});
