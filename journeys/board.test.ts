import type { Locator, Page } from "playwright-core";
import { expect } from "vitest";
import { candidatesVacancy } from "#common/records/candidateHiring.ts";
import { role } from "#common/records/role.ts";
import { step } from "#common/records/step.ts";
import { user } from "#common/records/user.ts";
import { vacancy } from "#common/records/vacancy.ts";
import { journey, type Company } from "./support/journey.ts";

const [first, call, interview] = ["New application", "Call with a recruiter", "Interview with the team"] as const;
const boardOf = (company: Company) => `/kanban/${company.store.find(vacancy, "name = 'Customer support specialist'")[0]!.id}`;
const column = (page: Page, name: string) => page.getByRole("region", { name, exact: true });
const cards = (page: Page, name: string) => column(page, name).getByRole("article");
const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });
/** Works also while a dialog covers the page. */
const count = (page: Page, name: string) => page.locator(`section[aria-label="${name}"] small`).textContent();

/** Returns the first candidates of each column. */
async function topCandidates(page: Page, ...columns: string[]) {
  await cards(page, first).first().waitFor();
  // Many cards render over several frames.
  for (const name of columns) {
    const cardCount = Math.min(4, parseInt((await count(page, name))!) || 0);
    if (cardCount)
      await cards(page, name)
        .nth(cardCount - 1)
        .waitFor();
  }
  const all = columns.map((name) => cards(page, name).locator("[data-opens]").allTextContents());
  return (await Promise.all(all)).map((names) => names.slice(0, 4));
}
const expectTopCandidates = (page: Page, columns: string[], names: string[][]) =>
  expect.poll(() => topCandidates(page, ...columns)).toEqual(names);

/** Returns the centre of a row, occupied or not. */
async function centreOfRow(page: Page, name: string, row: number) {
  const { x, y } = (await column(page, name).getByRole("list").boundingBox())!;
  return { x: x + 120, y: y + row * 105 + 70 };
}

type Row = [column: string, row: number];
type Point = { x: number; y: number };
/** Copy of the dragged card. */
const copy = (page: Page) => page.locator("body > .fixed [data-candidate]");

/** Drops the card only after the drag has started, which can take longer than the movement. */
async function drag(page: Page, from: Row, to: Row, beforeDrop: (pointer: Point) => Promise<unknown> = () => copy(page).waitFor()) {
  const [start, end] = [await centreOfRow(page, ...from), await centreOfRow(page, ...to)];
  await page.mouse.move(start.x, start.y);
  await page.mouse.down();
  await page.mouse.move(start.x + 12, start.y);
  await page.mouse.move(end.x, end.y, { steps: 8 });
  await beforeDrop(end);
  await page.mouse.up();
}

/** Moves a finger from one row to another. With `longPressSign`, it first rests until this element appears. */
async function touch(page: Page, from: Row, to: Row, longPressSign?: Locator) {
  const [start, end] = [await centreOfRow(page, ...from), await centreOfRow(page, ...to)];
  const finger = await page.context().newCDPSession(page);
  const send = (type: "touchStart" | "touchMove" | "touchEnd", ...touchPoints: Point[]) =>
    finger.send("Input.dispatchTouchEvent", { type, touchPoints });
  const started = send("touchStart", start);
  // Without a long press, the finger has to move immediately.
  if (longPressSign) await started.then(() => longPressSign.waitFor());
  for (let step = 1; step <= 8; step += 1)
    await send("touchMove", { x: start.x + ((end.x - start.x) * step) / 8, y: start.y + ((end.y - start.y) * step) / 8 });
  await send("touchEnd");
}

/** Records the requests of moves. */
function recordMoves(page: Page) {
  const sent: { steps: object[] }[] = [];
  page.on("request", (request) => {
    if (request.method() === "PATCH") sent.push(request.postDataJSON());
  });
  return sent;
}

journey("a dropped card stays at its position, in another column or its own, also after a reload", async ({ company }) => {
  const page = await company.signIn("recruiter", boardOf(company));
  const sent = recordMoves(page);
  const [[a, b, c, d], [x, y, z]] = (await topCandidates(page, first, interview)) as [string[], string[]];
  await drag(page, [first, 1], [interview, 2], async ({ x, y }) => {
    const distance = async () => {
      const box = (await copy(page).boundingBox())!;
      return Math.hypot(box.x + box.width / 2 - x, box.y + box.height / 2 - y);
    };
    await expect.poll(distance).toBeLessThan(50);
  });
  await button(page, "Success this step").click();
  await page.getByText("is successfully updated").waitFor();
  const moved = [
    [a, c, d],
    [x, y, b, z],
  ] as string[][];
  const shown = async () => {
    const [left, right] = await topCandidates(page, first, interview);
    // Another card has moved up to the end of the first list.
    return [left!.slice(0, 3), right];
  };
  await expect.poll(shown).toEqual(moved);
  expect(sent).toMatchObject([{ steps: [{ status: "success" }, { status: "pending" }] }]);

  await drag(page, [interview, 0], [interview, 2]);
  moved[1] = [y, b, x, z] as string[];
  await expect.poll(() => sent.length).toBe(2);
  await expect.poll(shown).toEqual(moved);
  await page.reload();
  await expect.poll(shown).toEqual(moved);

  // The end of a long column scrolls into view only while dragging.
  const longColumn = column(page, first).getByRole("list").locator("..");
  await longColumn.evaluate((box) => box.scrollTo(0, box.scrollHeight));
  const { x: left, y: top, height } = (await longColumn.boundingBox())!;
  const start = await centreOfRow(page, interview, 0);
  await page.mouse.move(start.x, start.y);
  await page.mouse.down();
  const last = column(page, first).locator("li:last-child > [aria-hidden] article");
  // More cards may load, which extends the scrollable area.
  for (let step = 0; step === 0 || !(await last.isVisible()); step++)
    await page.mouse.move(left + 100 + (step % 2), top + height - 25, { steps: 8 });
  await page.mouse.up();
  await button(page, "Reset").click();
  await expect.poll(() => cards(page, first).last().locator("[data-opens]").textContent()).toBe(moved[1]![0]);
});

journey("a long press drags a card; a swipe scrolls", async ({ company }) => {
  const page = await company.signIn("recruiter", boardOf(company), { width: 700 });
  const [[a, b, c]] = (await topCandidates(page, first)) as [string[]];
  await touch(page, [first, 0], [first, 2], copy(page));
  await expect.poll(async () => (await topCandidates(page, first))[0]!.slice(0, 3)).toEqual([b, c, a]);
  const top = (await centreOfRow(page, first, 0)).y;
  await touch(page, [first, 3], [first, 0]);
  await expect.poll(async () => (await centreOfRow(page, first, 0)).y).toBeLessThan(top);
  await page.reload();
  await cards(page, first).first().waitFor();
  // The column keeps its scroll position and renders no cards above.
  const { x, y } = await centreOfRow(page, first, 0);
  await page.mouse.move(x, y);
  await page.mouse.wheel(0, -10_000);
  await expect.poll(async () => (await topCandidates(page, first))[0]!.slice(0, 3)).toEqual([b, c, a]);
});

journey("a cancelled or failed move returns the card", async ({ company }) => {
  const page = await company.signIn("recruiter", boardOf(company));
  const before = await topCandidates(page, first, call);
  const counts = () => Promise.all([count(page, first), count(page, call)]);
  const initialCounts = await counts();
  await drag(page, [first, 0], [call, 0]);
  await expect.poll(counts).not.toEqual(initialCounts);
  await button(page, "Success this step").press("Escape");
  await expectTopCandidates(page, [first, call], before);

  await page.route("**/api/candidates/vacancies/*", (route) => route.fulfill({ status: 500 }));
  await drag(page, [first, 0], [call, 0]);
  await button(page, "Reset").click();
  await page.getByRole("alert").first().waitFor();
  await expectTopCandidates(page, [first, call], before);
  expect(await counts()).toEqual(initialCounts);
});

journey("a card dropped between cards that are still loading appears at its position", async ({ company }) => {
  const page = await company.signIn("recruiter", boardOf(company));
  await topCandidates(page, first, interview);
  const movedId = await cards(page, interview).first().getAttribute("data-candidate");
  const { promise: released, resolve: release } = Promise.withResolvers<void>();
  await page.route(/candidates\/steps\?.*stepIds/, async (route) => {
    await released;
    await route.continue();
  });
  const firstColumn = column(page, first);
  await firstColumn
    .getByRole("list")
    .locator("..")
    .evaluate((box) => box.scrollTo(0, 4800));
  await cards(page, first).first().waitFor({ state: "detached" });
  await drag(page, [interview, 0], [first, 47]);
  // The message disappears automatically.
  const savedMessage = page.getByText("is successfully updated").waitFor();
  await button(page, "Reset").click();
  await firstColumn.locator(`[data-candidate="${movedId}"]`).waitFor();
  release();
  await savedMessage;

  // Below the last loaded card.
  const stepId = await firstColumn.getAttribute("data-step");
  const vacancyId = boardOf(company).split("/").at(-1);
  const { body } = await company.api("recruiter").get(`/candidates/steps?vacancyId=${vacancyId}&stepIds=${stepId}&page=2`);
  const { candidatesStep, candidatesVacancy: hirings } = body.data;
  expect(hirings[candidatesStep[body.result[0]].candidateVacancyId].candidateId).toBe(movedId);
});

journey("a card that a colleague removes during a drag is not moved, and can return", async ({ company }) => {
  const page = await company.signIn("recruiter", boardOf(company));
  const sent = recordMoves(page);
  await cards(page, first).nth(1).waitFor();
  const id = (await cards(page, first).nth(1).getAttribute("data-candidate"))!;
  const hiringPath = `/candidates/vacancies/${company.store.find(candidatesVacancy, "candidateId = ? AND status = 'active'", id)[0]!.id}`;
  const colleague = company.api("admin");
  const initialCount = await count(page, first);
  await drag(page, [first, 1], [call, 0], async () => {
    await copy(page).waitFor();
    await colleague.patch(hiringPath, { status: "archived" });
    await expect.poll(() => count(page, first)).not.toBe(initialCount);
  });
  await colleague.patch(hiringPath, { status: "active" });
  await expect.poll(() => cards(page, first).first().getAttribute("data-candidate")).toBe(id);
  await expect.poll(() => count(page, first)).toBe(initialCount);
  expect(sent).toEqual([]);

  // A colleague moves the same card to the same step.
  const stepId = await column(page, call).getAttribute("data-step");
  await drag(page, [first, 0], [call, 0], async () => {
    await copy(page).waitFor();
    await colleague.patch(hiringPath, { steps: [{ stepId, status: "pending", ordering: 0 }] });
    await expect.poll(() => count(page, first)).not.toBe(initialCount);
  });
  await expect.poll(() => page.locator(`[data-candidate="${id}"]`).count()).toBe(1);

  // A colleague rejects the candidate while the dialog is open.
  const rejectedId = (await cards(page, first).first().getAttribute("data-candidate"))!;
  const rejectedHiring = company.store.find(candidatesVacancy, "candidateId = ? AND status = 'active'", rejectedId)[0]!;
  await drag(page, [first, 0], [call, 0]);
  await button(page, "Success this step").waitFor();
  const rejectedStepId = company.store.find(step, "name = 'Rejected'")[0]!.id;
  await colleague.patch(`/candidates/vacancies/${rejectedHiring.id}`, { steps: [{ stepId: rejectedStepId, status: "pending" }] });
  await button(page, "Success this step").click();
  await page.getByText("The step is “Rejected” now").waitFor();
  expect(company.store.get(candidatesVacancy, rejectedHiring.id)!.currentStepId).toBe(rejectedStepId);
  await column(page, call).locator(`[data-candidate="${rejectedId}"]`).waitFor({ state: "detached" });

  // The board also adds candidates who are created after it has loaded.
  const firstStepId = await column(page, first).getAttribute("data-step");
  const newcomer = await colleague.post("/candidates/common", {
    firstName: "Nina",
    lastName: "Savchuk",
    vacancies: [{ vacancyId: boardOf(company).split("/").at(-1), steps: [{ stepId: firstStepId, status: "pending" }] }],
  });
  await column(page, first).locator(`[data-candidate="${newcomer.body.result}"]`).waitFor();
});

journey("a board that could not be loaded loads when the connection returns", async ({ company }) => {
  const page = await company.signIn("recruiter", "/kanban");
  const link = page.getByRole("link", { name: "Customer support specialist" });
  await link.waitFor();
  await page.route(/api\/(candidates\/steps|vacancies\/common\/)/, (route) => route.abort());
  await link.click();
  await page.getByText("could not be loaded").waitFor();
  await page.unrouteAll();
  await page.evaluate(() => dispatchEvent(new Event("online")));
  await cards(page, first).first().waitFor();
});

journey("a card dropped on a final step needs a reason, and leaves the board if the step's automation is applied", async ({ company }) => {
  const page = await company.signIn("recruiter", boardOf(company), { width: 2200 });
  const sent = recordMoves(page);
  const [[rejected, next]] = (await topCandidates(page, first)) as [string[]];
  await drag(page, [first, 0], ["Rejected", 0]);
  const dialog = page.getByRole("dialog", { name: "Finish hiring" });
  await dialog.getByRole("combobox").click();
  await page.getByRole("option", { name: "Reject" }).click();
  await dialog.getByRole("button", { name: "Submit" }).click();
  await button(page, "Apply").click();
  await dialog.waitFor({ state: "detached" });
  await cards(page, "Rejected").filter({ hasText: rejected }).waitFor({ state: "detached" });
  await expect.poll(async () => (await topCandidates(page, first))[0]![0]).toBe(next);
  expect(sent).toHaveLength(1);
  expect(company.store.find(candidatesVacancy, "status = 'archived' AND closedStatus = 'rejected'").length).toBeGreaterThan(0);
});

journey("a colleague without permission to move cards sees a move, but cannot make one", async ({ company }) => {
  const { store } = company;
  const onlooker = company.api("employee");
  const permissions = ["kanban.module", "candidates.information.main.read", "candidates.information.vacancies.read"];
  const before = store.get(user, onlooker.id)!.roleId;
  store.update(user, onlooker.id, {
    roleId: store.insert(role, {
      name: "Onlooker",
      permissions: [...permissions, "vacancies.module.read", "candidates.location.other.read"],
    }),
  });
  const [mine, theirs] = await Promise.all([company.signIn("recruiter", boardOf(company)), company.signIn("employee", boardOf(company))]);
  const [[moved]] = (await topCandidates(theirs, first)) as [string[]];
  await cards(mine, first).first().waitFor();
  await drag(mine, [first, 0], [call, 0]);
  await button(mine, "Success this step").click();
  await cards(theirs, call).filter({ hasText: moved }).waitFor();
  expect(await theirs.getByRole("article").filter({ hasText: moved }).count()).toBe(1);

  const initialCards = await topCandidates(theirs, first, call);
  const sent = recordMoves(theirs);
  await drag(theirs, [call, 0], [first, 1], async () => {});
  expect(await topCandidates(theirs, first, call)).toEqual(initialCards);
  expect(sent).toEqual([]);
  store.update(user, onlooker.id, { roleId: before });
});
