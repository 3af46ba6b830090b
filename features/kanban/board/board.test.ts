import { describe, expect, it } from "vitest";
import { orderingAt } from "#common/ordering.ts";
import type { RootState } from "#core/state/hooks.ts";
import { storeSlices } from "#core/state/stores.ts";
import { mergePage, pageToLoad, insertCard, dropPosition, stepOf, type Card, type Columns } from "./columns.ts";
import { hideHirings, startMove, endMove, keepPosition, openBoard, requestCards, shownColumns } from "./store.ts";

const card = (hiringId: string, ordering: number): Card => ({
  hiringId,
  ordering,
  candidateId: `of-${hiringId}`,
  candidateStepId: `${hiringId}-${ordering}`,
});
/** Returns a column with a card for each letter; "." is a card that is not loaded. */
const column = (names: string) => [...names].map((name, ordering) => (name === "." ? null : card(name, ordering)));
const board = (columns: Record<string, string>): Columns =>
  Object.fromEntries(Object.entries(columns).map(([step, names]) => [step, column(names)]));
/** Converts columns back to letters. */
const toLetters = (columns: Columns) =>
  Object.fromEntries(Object.entries(columns).map(([step, cards]) => [step, cards.map((one) => one?.hiringId ?? ".").join("")]));

describe("a card", () => {
  it.each([
    ["enters another column", "b", "call", 1, { apply: "acd", call: "xby" }],
    ["enters an empty one", "b", "task", 0, { apply: "acd", call: "xy", task: "b" }],
    ["moves up in its own", "d", "apply", 1, { apply: "adbc", call: "xy" }],
    ["moves down in its own", "a", "apply", 2, { apply: "bcad", call: "xy" }],
    ["stays where it is", "c", "apply", 2, { apply: "abcd", call: "xy" }],
    ["is new on the board", "n", "call", 2, { apply: "abcd", call: "xyn" }],
  ])("%s", (_, name, step, ordering, expected) => {
    const before = board({ apply: "abcd", call: "xy" });
    expect(toLetters(insertCard(before, step, card(name, ordering)))).toEqual(expected);
  });

  it.each([
    ["right below a loaded card", 2, "xya..z"],
    ["right above a loaded card", 5, "xy..az"],
    ["among cards that are not loaded, where it is only counted", 4, "xy...z"],
  ])("enters a column with gaps %s", (_, ordering, expected) => {
    const call = [card("x", 0), card("y", 1), null, null, card("z", 5)];
    expect(toLetters(insertCard({ apply: column("abc"), call }, "call", card("a", ordering)))).toEqual({ apply: "bc", call: expected });
  });

  // "a" is the dragged card. It can only be dropped next to a loaded card, and its own column does not get longer.
  it.each([
    ["xyz", 7, 3],
    ["ayz", 7, 2],
    ["xy...", 4, 2],
    ["xy..z", 4, 4],
    ["xyz", -1, 0],
  ])("dragged over %s, row %i, would be dropped at %i", (names, row, index) => expect(dropPosition(column(names), "a", row)).toBe(index));

  it("lands where it is dropped, also after many moves", () => {
    // applies random moves both to the columns and to plain lists, which must stay equal
    let columns = board({ apply: "abcdefgh", call: "ijklm", task: "" });
    const lists: Record<string, string[]> = { apply: [..."abcdefgh"], call: [..."ijklm"], task: [] };
    // returns the same numbers in every run
    let seed = 7;
    const random = (below: number) => (seed = (seed * 16807) % 2147483647) % below;
    for (let move = 0; move < 300; move += 1) {
      const name = "abcdefghijklm"[random(13)]!;
      const to = ["apply", "call", "task"][random(3)]!;
      const from = stepOf(columns, name)!;
      const index = random(lists[to]!.length + (from === to ? 0 : 1));
      const orderings = columns[to]!.map((one) => one!.ordering);
      columns = insertCard(columns, to, { ...card(name, 0), ordering: orderingAt(orderings, index) });
      lists[from] = lists[from]!.filter((other) => other !== name);
      lists[to] = lists[to]!.toSpliced(index, 0, name);
      expect(toLetters(columns)).toEqual(Object.fromEntries(Object.entries(lists).map(([step, list]) => [step, list.join("")])));
    }
  });
});

it("merges loaded pages into the columns, without showing a card twice", () => {
  const foundCards = (step: string, names: string, from = 0) =>
    [...names].map((name, offset) => ({ ...card(name, from + offset), stepId: step, index: from + offset }));
  const page = (stepId: string, number = 0) => ({ stepId, page: number, size: 3 });
  const firstPages = mergePage(
    {},
    [...foundCards("apply", "abc"), ...foundCards("call", "x")],
    { apply: 6, call: 1, task: 0 },
    { page: 0, size: 3 },
  );
  expect(toLetters(firstPages)).toEqual({ apply: "abc...", call: "x", task: "" });
  // of the rows 1 to 4, row 3 is the first one missing; with three cards per page, it is on page 1
  expect(pageToLoad(firstPages.apply!, 1, 5, 3)).toBe(1);
  expect(pageToLoad(firstPages.apply!, 0, 3, 3)).toBe(undefined);
  // meanwhile a colleague has moved b to the next column
  expect(toLetters(mergePage(firstPages, foundCards("call", "bx"), { apply: 5, call: 2, task: 0 }, page("call")))).toEqual({
    apply: "ac...",
    call: "bx",
    task: "",
  });
  // some servers only count the requested column, or none that is empty
  expect(toLetters(mergePage(firstPages, foundCards("apply", "d", 3), { apply: 4 }, page("apply", 1)))).toEqual({
    apply: "abcd",
    call: "x",
    task: "",
  });
  expect(toLetters(mergePage(firstPages, [], {}, page("call")))).toEqual({ apply: "abc...", call: "", task: "" });
  // a new candidate was added without an event
  const long = { apply: column("abcdef..") };
  expect(toLetters(mergePage(long, foundCards("apply", "nab"), { apply: 9 }, page("apply")))).toEqual({ apply: "nabcdef.." });
  expect(toLetters(mergePage(long, foundCards("apply", "cde", 3), { apply: 9 }, page("apply", 1)))).toEqual({ apply: "ab.cdef.." });
  // the service counts more cards than it returns, which must not cause endless requests
  expect(toLetters(mergePage(long, foundCards("apply", "ab"), { apply: 8 }, page("apply")))).toEqual({ apply: "ab" });
});

describe("the open board", () => {
  const { reducer } = storeSlices().find(({ key }) => key === "kanban.board")!;
  const hiring = (name: string, stepId: string, ordering = 0, status = "active") => ({
    candidatesVacancy: { [name]: { id: name, candidateId: `of-${name}`, vacancyId: "baker", status, linkedSteps: [`${name}-step`] } },
    candidatesStep: { [`${name}-step`]: { id: `${name}-step`, candidateVacancyId: name, stepId, ordering, current: true } },
  });
  const archived = (name: string) => hiring(name, "apply", 0, "archived");
  /** Returns the board with `count` people on the first step, named "a", "b", "c", "other3"…, and "x" on the second. */
  function openedBoard(count: number) {
    const found = Array.from({ length: Math.min(count, 25) }, (_, index) => ["abc"[index] ?? `other${index}`, "apply", index] as const);
    const tables = [...found, ["x", "call", 0] as const].map(([name, stepId, index]) => {
      const { candidatesVacancy, candidatesStep } = hiring(name, stepId, index);
      return { hirings: candidatesVacancy, candidateSteps: { [`${name}-step`]: { ...candidatesStep[`${name}-step`]!, index } } };
    });
    const entities = {
      candidatesVacancy: Object.assign({}, ...tables.map(({ hirings }) => hirings)),
      candidatesStep: Object.assign({}, ...tables.map(({ candidateSteps }) => candidateSteps)),
    };
    const meta = { candidateStepsCountByStep: { apply: count, call: 1 } };
    const result = Object.keys(entities.candidatesStep);
    const response = requestCards.fulfilled({ entities, meta, result } as never, "", { vacancyId: "baker" });
    return reduce(undefined, openBoard("baker"), response);
  }
  const reduce = (state: unknown, ...actions: { type: string }[]) => actions.reduce((current, action) => reducer(current, action), state);
  const fulfilledWith = (entities: object) => ({
    type: "anything/fulfilled",
    payload: { entities },
    meta: { requestStatus: "fulfilled", requestId: "1" },
  });
  const shownLetters = (state: unknown) => toLetters(shownColumns({ kanban: { board: state } } as unknown as RootState));
  const drop = startMove({ hiringId: "b", stepId: "call", ordering: 0 });

  it.each([
    ["a colleague's move", [fulfilledWith(hiring("b", "call", 1))], { apply: "ac", call: "xb" }],
    ["a new candidate", [fulfilledWith(hiring("n", "apply", 0))], { apply: "nabc", call: "x" }],
    ["an archived hiring", [fulfilledWith(archived("b"))], { apply: "ac", call: "x" }],
    ["a deleted hiring", [fulfilledWith({ candidate: { "of-b": { id: "of-b", linkedVacancies: [] } } })], { apply: "ac", call: "x" }],
    [
      "a change of a candidate whose hirings the user cannot read",
      [hideHirings(true), fulfilledWith({ candidate: { "of-b": { id: "of-b", linkedVacancies: [] } } })],
      { apply: "abc", call: "x" },
    ],
    ["a drop", [drop], { apply: "ac", call: "bx" }],
    ["a rejected drop", [drop, endMove("b")], { apply: "abc", call: "x" }],
    [
      "a rejected drop within its column, which keeps the new position",
      [keepPosition({ hiringId: "a", stepId: "apply", ordering: 2 })],
      { apply: "bca", call: "x" },
    ],
    ["an accepted drop", [drop, fulfilledWith(hiring("b", "call", 0)), endMove("b")], { apply: "ac", call: "bx" }],
    [
      "a drop, even if a colleague moves the same card meanwhile",
      [drop, fulfilledWith(hiring("b", "apply", 2))],
      { apply: "ac", call: "bx" },
    ],
  ])("shows %s", (_, actions, expected) => expect(shownLetters(reduce(openedBoard(3), ...actions))).toEqual(expected));

  /** Returns the page of a column that must be loaded again. */
  const pageDue = (state: unknown, step: string) => pageToLoad((state as { columns: Columns }).columns[step]!, 0, 9, 25);

  it("reloads columns after colleagues' moves, but not after the user's own", () => {
    const afterOwnMove = reduce(openedBoard(3), drop, fulfilledWith(hiring("b", "call", 0)), endMove("b"));
    expect([pageDue(afterOwnMove, "apply"), pageDue(afterOwnMove, "call")]).toEqual([undefined, undefined]);
    // only the column that the card has entered, where other cards may have moved too
    const afterColleaguesMove = reduce(openedBoard(3), fulfilledWith(hiring("b", "call", 1)));
    expect([pageDue(afterColleaguesMove, "apply"), pageDue(afterColleaguesMove, "call")]).toEqual([undefined, 0]);
    // "far" was not loaded yet, so it may have left any column with a gap
    const afterMoveOfUnloadedCard = reduce(openedBoard(30), fulfilledWith(hiring("far", "call", 0)));
    expect([pageDue(afterMoveOfUnloadedCard, "apply"), pageDue(afterMoveOfUnloadedCard, "call")]).toEqual([0, 0]);
  });

  it("reloads the column of a card that a colleague restores while the user drops it", () => {
    const restored = reduce(openedBoard(30), fulfilledWith(archived("b")), drop, fulfilledWith(hiring("b", "apply", 0)), endMove("b"));
    expect(pageDue(restored, "apply")).toBe(0);
  });

  it("reloads columns if a card was dropped during a request, whose response may contain its old position", () => {
    const { pending, fulfilled } = requestCards;
    const args = { vacancyId: "baker" };
    const responseWithoutCards = { entities: {}, result: [], meta: { candidateStepsCountByStep: { apply: 3, call: 1 } } };
    const droppedWhileLoading = reduce(
      openedBoard(3),
      pending("", { ...args, column: { stepId: "call", page: 0 } }),
      drop,
      // the card stays in its column, which has no gap then: only the outdated response is a reason to reload it
      fulfilledWith(hiring("b", "apply", 0)),
    );
    const loaded = reduce(
      droppedWhileLoading,
      endMove("b"),
      fulfilled(responseWithoutCards as never, "", { ...args, column: { stepId: "call", page: 0 } }),
    );
    expect(pageDue(loaded, "apply")).toBe(0);
  });
});
