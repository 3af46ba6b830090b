// @vitest-environment jsdom
import { act } from "react";
import { createRoot } from "react-dom/client";
import { expect, test, vi } from "vitest";
import { useEachMinute } from "./useEachMinute.ts";

// Tells React that `act` is in use here; without the flag it warns about updates in tests.
vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);

test("a text about the current time is updated every minute, and when the computer wakes up", async () => {
  vi.useFakeTimers({ now: 0 });
  const Hours = () => useEachMinute(() => `${Math.floor(Date.now() / 3_600_000)} h`);
  const container = document.createElement("div");
  const root = createRoot(container);
  await act(async () =>
    root.render(
      <>
        <Hours /> <Hours />
      </>,
    ),
  );
  expect(container.textContent).toBe("0 h 0 h");
  const sharedTimer = 1;
  // Both components subscribe, but only the first one starts an interval.
  expect(vi.getTimerCount()).toBe(sharedTimer);
  // These are 61 minutes, so the tick at 60 minutes already finds a full hour.
  await act(async () => vi.advanceTimersByTime(3_660_000));
  expect(container.textContent).toBe("1 h 1 h");

  // Moves the clock without running the timer, as sleep does, so only the event can bring the new
  // text.
  vi.setSystemTime(5 * 3_600_000);
  await act(async () => document.dispatchEvent(new Event("visibilitychange")));
  expect(container.textContent).toBe("5 h 5 h");
  await act(async () => root.unmount());
  // Removing the last listener must also clear the interval.
  expect(vi.getTimerCount()).toBe(0);
  vi.useRealTimers();
});
