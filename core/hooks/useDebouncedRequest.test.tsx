// @vitest-environment jsdom
import { act } from "react";
import { createRoot } from "react-dom/client";
import { Provider } from "react-redux";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { AbortReason } from "../requests/aborted.ts";
import { createAppStore } from "../state/createAppStore.ts";
import { useDebouncedRequest } from "./useDebouncedRequest.ts";

vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);
// The timers must be fake before the component renders, because its first effect already starts
// one.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/** Renders a search field, and logs its requests and cancellations. */
function renderSearch({ disableRequest = false } = {}) {
  const log: string[] = [];
  // The inner function is a thunk, so a search is logged when it is dispatched, not when the
  // action is made. `dispatch` returns the object with `abort`, which the hook calls to cancel.
  const find =
    ({ search }: { search: string }) =>
    () => {
      log.push(search);
      return { abort: (reason?: string) => void log.push(`${search}: ${reason}`) };
    };
  const Search = ({ search }: { search: string }) => {
    useDebouncedRequest({ search }, find, { disableRequest });
    return null;
  };
  const root = createRoot(document.createElement("div"));
  const store = createAppStore([]);
  // Renders into the same root with the same store, so the component keeps its state and effects
  // and only gets a new `search`.
  const type = (search: string) =>
    act(async () =>
      root.render(
        <Provider store={store}>
          <Search search={search} />
        </Provider>,
      ),
    );
  // Advancing inside `act` applies the state updates that the timers cause before the next
  // expectation.
  const wait = (time: number) => act(() => vi.advanceTimersByTimeAsync(time));
  return { log, type, wait, close: () => act(async () => root.unmount()) };
}

test("the first search is sent at once, and others only if they do not change for 300 ms", async () => {
  const { log, type, wait, close } = renderSearch();
  await type("a");
  expect(log).toEqual(["a"]);
  // This starts a timer of 300 ms. Typing "a" at 299 ms clears it, and the new timer settles on
  // the value that is already settled, so the effect does not run again.
  await type("an");
  await wait(299);
  await type("a");
  await wait(1000);
  // the text is again that of the first request, so no other is sent
  expect(log).toEqual(["a"]);
  await close();
});

test("the next search and unmounting cancel the previous request", async () => {
  const { log, type, wait, close } = renderSearch();
  await type("a");
  await type("an");
  // Replaces "an" before its timer ends, so that text never appears in the log. When "ann"
  // settles, the effect's cleanup cancels "a" before the new request is sent.
  await type("ann");
  await wait(300);
  const firstRequests = ["a", `a: ${AbortReason.ABORT_PREVIOUS_REQUEST}`, "ann"];
  expect(log).toEqual(firstRequests);
  await close();
  expect(log).toEqual([...firstRequests, `ann: ${AbortReason.ABORT_PREVIOUS_REQUEST}`]);
});

test("a disabled search sends nothing", async () => {
  // The effect returns before dispatching and leaves no cleanup, so unmounting logs nothing
  // either.
  const { log, type, wait, close } = renderSearch({ disableRequest: true });
  await type("a");
  await type("b");
  await wait(1000);
  await close();
  expect(log).toEqual([]);
});
