/*
 * Tests the hiring board in a real browser with a mouse, a finger and a colleague who works at the
 * same time. Drags aim at rows, computed from the top of a column's list and a fixed row height,
 * so they can also reach rows without a card. A typical journey reads the top cards, drags one,
 * answers the question about the previous step, and compares columns, header counts and recorded
 * requests. Colleagues act through the API while the mouse button is held or the question is open.
 * Since the page updates asynchronously, results are mostly polled.
 */
import type { Locator, Page } from "playwright-core";
import { expect } from "vitest";
import { candidateHiring } from "#common/records/candidateHiring.ts";
import { role } from "#common/records/role.ts";
import { step } from "#common/records/step.ts";
import { user } from "#common/records/user.ts";
import { vacancy } from "#common/records/vacancy.ts";
import { extraJourney, journey, mainJourney, type Company } from "./support/journey.ts";

/** Names of columns. */
const [application, call, interview] = ["New application", "Call with a recruiter", "Interview with the team"] as const;
/**
 * The vacancy must exist in the company's data; otherwise reading its id throws.
 */
const boardOf = (company: Company) => `/kanban/${company.store.find(vacancy, "name = 'Customer support specialist'")[0]!.id}`;
/**
 * Without "exact", Playwright would also accept names that merely contain this one, in any letter
 * case.
 */
const column = (page: Page, name: string) => page.getByRole("region", { name, exact: true });
/**
 * Finds the cards that are in the document now. A long column leaves out cards far from the
 * visible part, so their number can be lower than the count in the header.
 */
const cards = (page: Page, name: string) => column(page, name).getByRole("article");
const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });
/** Returns the text in a column's header, such as "12 candidates". Unlike a role, the selector also finds it behind a dialog. */
const countText = (page: Page, name: string) => page.locator(`section[aria-label="${name}"] small`).textContent();

/** Returns the names of the first four candidates of each column. */
async function topCandidates(page: Page, ...columns: string[]) {
  // Waits for the first column even if it was not asked for, as a sign that the board has loaded.
  // That column must therefore have a card.
  await cards(page, application).first().waitFor();
  // The cards of a column render one after another.
  for (const name of columns) {
    const cardCount = parseInt((await countText(page, name))!); // NaN for "No candidates"
    // With 12 candidates this waits for the card at index 3, with 2 for the one at index 1. NaN >
    // 0 is false, so an empty column is skipped instead of waited for.
    if (cardCount > 0)
      await cards(page, name)
        .nth(Math.min(4, cardCount) - 1)
        .waitFor();
  }
  // The columns are read together, so that little can change between them. More than four cards
  // may be rendered, hence the cut.
  const all = columns.map((name) => cards(page, name).locator("[data-opens]").allTextContents());
  return (await Promise.all(all)).map((names) => names.slice(0, 4));
}
/**
 * Repeats the whole reading until it matches, because a move reaches the columns some time after
 * the action.
 */
const expectTopCandidates = (page: Page, columns: string[], names: string[][]) =>
  expect.poll(() => topCandidates(page, ...columns)).toEqual(names);

/** Height in pixels of a card and the gap below it. */
const rowHeight = 105;
/** Returns a point in the lower half of a row, with or without a card. */
async function pointInRow(page: Page, name: string, row: number) {
  // The box is relative to the window, so the top of a scrolled list moves up and can be negative.
  // Rows are thus counted from the start of the list, not from the visible part.
  const { x, y } = (await column(page, name).getByRole("list").boundingBox())!;
  // Row 2 spans 210 to 315 pixels from the top of the list, and its point lies at 280, below the
  // middle at 262.5.
  return { x: x + 120, y: y + row * rowHeight + 70 };
}

/**
 * Rows are counted from 0.
 */
type Row = [column: string, row: number];
type Point = { x: number; y: number };
/** The copy of the dragged card that follows the pointer. */
const draggedCopy = (page: Page) => page.locator("body > .fixed [data-candidate]");

/**
 * Drags a card from one row to another. `beforeDrop` runs while the mouse button is pressed. By default, it waits until the drag has
 * started, which can take longer than the movement.
 */
async function drag(page: Page, from: Row, to: Row, beforeDrop: (pointer: Point) => Promise<unknown> = () => draggedCopy(page).waitFor()) {
  // Both points are measured before the button is pressed, so rows that shift during the drag do
  // not change the target. Both must lie inside the window.
  const [start, end] = [await pointInRow(page, ...from), await pointInRow(page, ...to)];
  await page.mouse.move(start.x, start.y);
  await page.mouse.down();
  // A short sideways move keeps the pointer in the same row while the page notices that it is
  // moving.
  await page.mouse.move(start.x + 12, start.y);
  // The intermediate steps produce move events along the way instead of one jump.
  await page.mouse.move(end.x, end.y, { steps: 8 });
  await beforeDrop(end);
  await page.mouse.up();
}

/** Moves a finger from one row to another. With `longPressSign`, the finger first rests until this element appears. */
async function touch(page: Page, from: Row, to: Row, longPressSign?: Locator) {
  const [start, end] = [await pointInRow(page, ...from), await pointInRow(page, ...to)];
  // Playwright's own touchscreen can only tap, so the movement goes through the DevTools protocol,
  // which needs a Chromium browser.
  const finger = await page.context().newCDPSession(page);
  // The protocol expects no points for "touchEnd", hence the rest parameter, which may stay empty.
  const send = (type: "touchStart" | "touchMove" | "touchEnd", ...touchPoints: Point[]) =>
    finger.send("Input.dispatchTouchEvent", { type, touchPoints });
  const started = send("touchStart", start);
  // A swipe does not wait for the response, because a finger that rests too long starts a drag.
  if (longPressSign) {
    await started;
    await longPressSign.waitFor();
  }
  // The finger covers the way in eighths: from row 0 to row 2 that is 210 pixels, or 26.25 per
  // message. Step 8 lands exactly on the end point.
  for (let step = 1; step <= 8; step += 1)
    await send("touchMove", { x: start.x + ((end.x - start.x) * step) / 8, y: start.y + ((end.y - start.y) * step) / 8 });
  await send("touchEnd");
}

/** Returns a list to which the body of each request for a move is added. */
function recordMoves(page: Page) {
  // The array is filled while the page runs, so a test reads it after the requests it expects, and
  // calls this function before them.
  const sent: { steps: object[] }[] = [];
  page.on("request", (request) => {
    // Any PATCH from this page is recorded, whatever its address. Requests that a colleague sends
    // through the API do not pass through the page and do not appear.
    if (request.method() === "PATCH") sent.push(request.postDataJSON());
  });
  return sent;
}

journey("a card stays where it was dropped, in another column or its own, also after a reload", async ({ company }) => {
  const page = await company.signIn("recruiter", boardOf(company));
  const sent = recordMoves(page);
  const [[a, b, c, d], [x, y, z]] = (await topCandidates(page, application, interview)) as [string[], string[]];
  // Row 1 holds b. This callback replaces the default wait for the copy, but reading the copy's
  // box waits for it as well.
  await drag(page, [application, 1], [interview, 2], async (pointer) => {
    // Measures from the centre of the copy to the pointer, so it shows that the copy follows the
    // pointer and does not just exist.
    const distanceToPointer = async () => {
      const box = (await draggedCopy(page).boundingBox())!;
      return Math.hypot(box.x + box.width / 2 - pointer.x, box.y + box.height / 2 - pointer.y);
    };
    await expect.poll(distanceToPointer).toBeLessThan(50);
  });
  await button(page, "Success this step").click();
  await page.getByText("is successfully updated").waitFor();
  // b leaves [a, b, c, d] and lands at index 2 of the other column, between y and z.
  const moved = [
    [a, c, d],
    [x, y, b, z],
  ] as string[][];
  const shown = async () => {
    const [left, right] = await topCandidates(page, application, interview);
    // Without the fourth card of the first column, which has moved up from below.
    return [left!.slice(0, 3), right];
  };
  await expect.poll(shown).toEqual(moved);
  // One request carries both changes: the result of the step that was left and the new, pending
  // step. The length of the array counts too, so a second request would fail here.
  expect(sent).toMatchObject([{ steps: [{ status: "success" }, { status: "pending" }] }]);

  // Listening starts before the drag, so a fast response is not missed. A move within a column
  // asks no question, so no button follows.
  const saved = page.waitForResponse(/\/candidates\/vacancies\//);
  await drag(page, [interview, 0], [interview, 2]);
  // Taking x out of [x, y, b, z] and putting it at index 2 gives [y, b, x, z].
  moved[1] = [y, b, x, z] as string[];
  await saved;
  expect(sent).toHaveLength(2);
  await expect.poll(shown).toEqual(moved);
  // The first check could be met by the page's own state; after the reload the order has to come
  // from the server.
  await page.reload();
  await expect.poll(shown).toEqual(moved);
});

journey("a card can be dragged to the end of a long column, which scrolls under it", async ({ company }) => {
  const page = await company.signIn("recruiter", boardOf(company));
  const [, [moved]] = (await topCandidates(page, application, interview)) as [string[], string[]];
  // The list grows with its cards, and its parent is the element that scrolls.
  const longColumn = column(page, application).getByRole("list").locator("..");
  await longColumn.evaluate((box) => box.scrollTo(0, box.scrollHeight));
  const { x: left, y: top, height } = (await longColumn.boundingBox())!;
  // The drag is written out here because its end is not known in advance: the column grows while
  // the pointer waits at its edge.
  const start = await pointInRow(page, interview, 0);
  await page.mouse.move(start.x, start.y);
  await page.mouse.down();
  // The place where the card would land, shown as a hidden preview in the last row.
  const previewAtEnd = column(page, application).locator("li:last-child > [aria-hidden] article");
  // The column scrolls, and may load more cards, as long as the pointer moves near its bottom edge.
  let offset = 0;
  do {
    await page.mouse.move(left + 100 + offset, top + height - 25, { steps: 8 });
    // Switches between 0 and 1, so that the pointer really moves by a pixel in each round. The
    // loop has no limit of its own and ends when the preview reaches the last row.
    offset = 1 - offset;
  } while (!(await previewAtEnd.isVisible()));
  await page.mouse.up();
  // Moves the card without a result of the previous step.
  await button(page, "Reset").click();
  await expect.poll(() => cards(page, application).last().locator("[data-opens]").textContent()).toBe(moved);
});

journey("on a touch screen, a long press drags a card and a swipe scrolls", async ({ company }) => {
  const page = await company.signIn("recruiter", boardOf(company), { width: 700 });
  const [[a, b, c]] = (await topCandidates(page, application)) as [string[]];
  const saved = page.waitForResponse(/\/candidates\/vacancies\//);
  // The copy of the card is the sign that the long press has worked; the finger moves only after
  // it. Moving a from row 0 to row 2 turns [a, b, c] into [b, c, a].
  await touch(page, [application, 0], [application, 2], draggedCopy(page));
  await expect.poll(async () => (await topCandidates(page, application))[0]!.slice(0, 3)).toEqual([b, c, a]);
  const topBeforeSwipe = (await pointInRow(page, application, 0)).y;
  // The finger goes up by three rows, 315 pixels. Scrolling down moves the top of the list up, so
  // a smaller y proves a scroll.
  await touch(page, [application, 3], [application, 0]);
  await expect.poll(async () => (await pointInRow(page, application, 0)).y).toBeLessThan(topBeforeSwipe);
  // Reloading earlier could cut off the request that saves the move.
  await saved;
  await page.reload();
  await cards(page, application).first().waitFor();
  // The middle of the column, since its first rows can be scrolled out of view already.
  const { x, y, height } = (await column(page, application).boundingBox())!;
  // The wheel scrolls what is under the pointer, so the pointer has to be over the column first.
  await page.mouse.move(x + 120, y + height / 2);
  // The page restores the column's scroll position at some time after the reload, so the test scrolls up until the first cards appear.
  async function scrollUp() {
    await page.mouse.wheel(0, -10_000);
    return (await topCandidates(page, application))[0]!.slice(0, 3);
  }
  await expect.poll(scrollUp).toEqual([b, c, a]);
});

journey("a cancelled or failed move returns the card", async ({ company }) => {
  const page = await company.signIn("recruiter", boardOf(company));
  const before = await topCandidates(page, application, call);
  const counts = () => Promise.all([countText(page, application), countText(page, call)]);
  const initialCounts = await counts();
  await drag(page, [application, 0], [call, 0]);
  // The counts change before the question is answered, so the board shows the move in advance and
  // has something to take back.
  await expect.poll(counts).not.toEqual(initialCounts);
  const question = button(page, "Success this step");
  // The popover ignores keys until it is completely mounted.
  async function pressEscape() {
    if (await question.isVisible()) await page.keyboard.press("Escape");
    // Returning the count lets the poll press Escape again until the question is gone.
    return question.count();
  }
  await question.waitFor();
  await expect.poll(pressEscape).toBe(0);
  await expectTopCandidates(page, [application, call], before);

  // The prepared response never reaches the server, so the move fails without changing stored
  // data.
  await page.route("**/api/candidates/vacancies/*", (route) => route.fulfill({ status: 500 }));
  await drag(page, [application, 0], [call, 0]);
  await button(page, "Reset").click();
  await page.getByRole("alert").first().waitFor();
  await expectTopCandidates(page, [application, call], before);
  // Needs no polling, because the cards are already back in place at this point.
  expect(await counts()).toEqual(initialCounts);
});

journey("a card dropped between cards that are still loading moves below the last loaded one", async ({ company }) => {
  const page = await company.signIn("recruiter", boardOf(company));
  await topCandidates(page, application, interview);
  const movedId = await cards(page, interview).first().getAttribute("data-candidate");
  // A gate for the requests below: they wait for this promise until the test calls release.
  const { promise: released, resolve: release } = Promise.withResolvers<void>();
  await page.route(/candidates\/steps\?.*stepIds/, async (route) => {
    await released;
    await route.continue();
  });
  // Scrolls to rows whose cards are not loaded.
  const firstColumn = column(page, application);
  // Scrolls by 46 × 105 = 4830 pixels. The point of row 47 lies at 5005 in the list, so it ends up
  // about 175 pixels below the top of the visible part.
  await firstColumn
    .getByRole("list")
    .locator("..")
    .evaluate((box, top) => box.scrollTo(0, top), 46 * rowHeight);
  // No card is left in the column, so the drop really happens among rows that are still loading.
  await cards(page, application).first().waitFor({ state: "detached" });
  await drag(page, [interview, 0], [application, 47]);
  // Waits from now on, because the message disappears automatically.
  const savedMessage = page.getByText("is successfully updated").waitFor();
  await button(page, "Reset").click();
  // The card must show up while the requests are still held; releasing them first would let loaded
  // cards hide the difference.
  await firstColumn.locator(`[data-candidate="${movedId}"]`).waitFor();
  release();
  await savedMessage;

  // The page had loaded 25 cards, so the moved one is now the first of the next 25.
  const stepId = await firstColumn.getAttribute("data-step");
  const vacancyId = boardOf(company).split("/").at(-1);
  // With 25 cards per page, the 26th card is the first result of page 2.
  const { body } = await company.api("recruiter").get(`/candidates/steps?vacancyId=${vacancyId}&stepIds=${stepId}&page=2`);
  const { candidatesStep, candidatesVacancy: hirings } = body.data;
  // The result holds ids of step records. Such a record leads to a hiring, and the hiring to the
  // candidate.
  expect(hirings[candidatesStep[body.result[0]].candidateVacancyId].candidateId).toBe(movedId);
});

/**
 * Ids are compared instead of names where a card must be recognised across columns or matched with
 * stored data.
 */
const idOfCard = async (card: Locator) => (await card.getAttribute("data-candidate"))!;
/** Returns the id of a candidate's active hiring. */
const hiringIdOf = ({ store }: Company, candidateId: string) =>
  store.find(candidateHiring, "candidateId = ? AND status = 'active'", candidateId)[0]!.id;

journey("a card that a colleague archives during a drag is not moved, and reappears when it is restored", async ({ company }) => {
  const page = await company.signIn("recruiter", boardOf(company));
  const sent = recordMoves(page);
  const id = await idOfCard(cards(page, application).nth(1));
  const hiringPath = `/candidates/vacancies/${hiringIdOf(company, id)}`;
  const colleague = company.api("admin");
  const initialCount = await countText(page, application);
  // A callback of its own replaces the default wait, so it waits for the copy first. It then holds
  // the drag until the colleague's change has reached this page, so the drop comes after it.
  await drag(page, [application, 1], [call, 0], async () => {
    await draggedCopy(page).waitFor();
    await colleague.patch(hiringPath, { status: "archived" });
    await expect.poll(() => countText(page, application)).not.toBe(initialCount);
  });
  await colleague.patch(hiringPath, { status: "active" });
  // A restored card becomes the first of its column.
  await expect.poll(() => cards(page, application).first().getAttribute("data-candidate")).toBe(id);
  await expect.poll(() => countText(page, application)).toBe(initialCount);
  // The drop sent nothing, although the card was released over another column.
  expect(sent).toEqual([]);
});

journey("a card that a colleague moves to the same step during a drag appears once", async ({ company }) => {
  const page = await company.signIn("recruiter", boardOf(company));
  await topCandidates(page, application, call);
  const id = await idOfCard(cards(page, application).first());
  const initialCount = await countText(page, application);
  const stepId = await column(page, call).getAttribute("data-step");
  await drag(page, [application, 0], [call, 0], async () => {
    await draggedCopy(page).waitFor();
    // The colleague chooses the same step and the first place, so the later drop aims at where the
    // card already is.
    const steps = [{ stepId, status: "pending", ordering: 0 }];
    await company.api("admin").patch(`/candidates/vacancies/${hiringIdOf(company, id)}`, { steps });
    await expect.poll(() => countText(page, application)).not.toBe(initialCount);
  });
  // Searches the whole page by id, so a leftover in the old column or a remaining copy of the drag
  // would be counted too.
  await expect.poll(() => page.locator(`[data-candidate="${id}"]`).count()).toBe(1);
});

extraJourney("a move is refused if a colleague has rejected the candidate before its confirmation", async ({ company }) => {
  const page = await company.signIn("recruiter", boardOf(company));
  await topCandidates(page, application, call);
  const id = await idOfCard(cards(page, application).first());
  const hiringId = hiringIdOf(company, id);
  await drag(page, [application, 0], [call, 0]);
  await button(page, "Success this step").waitFor();
  const rejectedStepId = company.store.find(step, "name = 'Rejected'")[0]!.id;
  // The question is still open at this point, so the confirmation below rests on an outdated step.
  await company.api("admin").patch(`/candidates/vacancies/${hiringId}`, { steps: [{ stepId: rejectedStepId, status: "pending" }] });
  await button(page, "Success this step").click();
  await page.getByText("The step is “Rejected” now").waitFor();
  // The colleague's step stays in the store; the late confirmation has not overwritten it.
  expect(company.store.get(candidateHiring, hiringId)!.currentStepId).toBe(rejectedStepId);
  await column(page, call).locator(`[data-candidate="${id}"]`).waitFor({ state: "detached" });
});

mainJourney("an open board adds candidates that a colleague creates", async ({ company }) => {
  const page = await company.signIn("recruiter", boardOf(company));
  await cards(page, application).first().waitFor();
  const firstStepId = await column(page, application).getAttribute("data-step");
  const newcomer = await company.api("admin").post("/candidates/common", {
    firstName: "Nina",
    lastName: "Savchuk",
    vacancies: [{ vacancyId: boardOf(company).split("/").at(-1), steps: [{ stepId: firstStepId, status: "pending" }] }],
  });
  // The page is not reloaded, so the card can only arrive through an update of the open board.
  await column(page, application).locator(`[data-candidate="${newcomer.body.result}"]`).waitFor();
});

journey("a board that could not be loaded loads when the connection returns", async ({ company }) => {
  // Starts on the list of boards, so the app is already running when the requests for a single
  // board begin to fail.
  const page = await company.signIn("recruiter", "/kanban");
  const link = page.getByRole("link", { name: "Customer support specialist" });
  await link.waitFor();
  await page.route(/api\/(candidates\/steps|vacancies\/common\/)/, (route) => route.abort());
  await link.click();
  await page.getByText("could not be loaded").waitFor();
  await page.unrouteAll();
  // The browser itself was never offline here, only its requests were aborted, so the event has to
  // be sent by hand.
  await page.evaluate(() => dispatchEvent(new Event("online")));
  await cards(page, application).first().waitFor();
});

journey(
  "a card dropped on a final step needs a reason, and leaves the board when the step's automation is applied",
  async ({ company }) => {
    // The wide window makes room for the "Rejected" column, since a drag needs both of its points
    // inside the window.
    const page = await company.signIn("recruiter", boardOf(company), { width: 2200 });
    const sent = recordMoves(page);
    const [[rejected, next]] = (await topCandidates(page, application)) as [string[]];
    await drag(page, [application, 0], ["Rejected", 0]);
    const dialog = page.getByRole("dialog", { name: "Finish hiring" });
    await dialog.getByRole("combobox").click();
    await page.getByRole("option", { name: "Reject" }).click();
    await dialog.getByRole("button", { name: "Submit" }).click();
    await button(page, "Apply").click();
    await dialog.waitFor({ state: "detached" });
    // The card leaves the final column as well, so it is gone from the board and not just moved.
    await cards(page, "Rejected").filter({ hasText: rejected }).waitFor({ state: "detached" });
    await expect.poll(async () => (await topCandidates(page, application))[0]![0]).toBe(next);
    // The page sends one request for the move; the automation adds none from the page.
    expect(sent).toHaveLength(1);
    expect(company.store.find(candidateHiring, "status = 'archived' AND closedStatus = 'rejected'").length).toBeGreaterThan(0);
  },
);

// Both permissions show the steps of a vacancy, but only the first one also the hirings of a candidate.
journey.for(["candidates.information.vacancies.read", "steps.module.read"])(
  "a colleague with %s sees a move, but cannot make one",
  async (permission, { company }) => {
    const { store } = company;
    const onlooker = company.api("employee");
    const permissions = ["kanban.module", "candidates.information.main.read", permission];
    // Kept so that the user gets the former role back at the end.
    const previousRoleId = store.get(user, onlooker.id)!.roleId;
    // The role is changed before the sign-in below, so the session starts with these permissions.
    store.update(user, onlooker.id, {
      roleId: store.insert(role, {
        name: "Onlooker",
        permissions: [...permissions, "vacancies.module.read", "candidates.location.other.read"],
      }),
    });
    const [mine, theirs] = await Promise.all([company.signIn("recruiter", boardOf(company)), company.signIn("employee", boardOf(company))]);
    const [[moved]] = (await topCandidates(theirs, application)) as [string[]];
    await cards(mine, application).first().waitFor();
    await drag(mine, [application, 0], [call, 0]);
    await button(mine, "Success this step").click();
    await cards(theirs, call).filter({ hasText: moved }).waitFor();
    // Found once on the whole board: the card has left its old column on the colleague's screen
    // too.
    expect(await theirs.getByRole("article").filter({ hasText: moved }).count()).toBe(1);

    const initialCards = await topCandidates(theirs, application, call);
    // Recording starts after the recruiter's move and on the onlooker's page, so the list shows
    // just what the onlooker's attempt sends.
    const sent = recordMoves(theirs);
    // There is no copy to wait for, because no drag starts.
    await drag(theirs, [call, 0], [application, 1], async () => {});
    expect(await topCandidates(theirs, application, call)).toEqual(initialCards);
    expect(sent).toEqual([]);
    store.update(user, onlooker.id, { roleId: previousRoleId });
  },
);
