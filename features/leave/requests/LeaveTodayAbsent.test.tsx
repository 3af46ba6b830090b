// @vitest-environment jsdom
import { act } from "react";
import { createRoot } from "react-dom/client";
import { Provider } from "react-redux";
import { MemoryRouter } from "react-router";
import { expect, test, vi } from "vitest";
import { setTimezone } from "#core/hooks/useTimezone.ts";
import { httpClient } from "#core/requests/http.ts";
import { requestUrl } from "#core/requests/HttpClient.ts";
import { createAppStore } from "#core/state/createAppStore.ts";
import { loadSettings } from "#features/settings/store.ts";
import { LeaveTodayAbsent } from "./LeaveTodayAbsent.tsx";

// React expects this flag in a test that uses `act`, and logs warnings without it.
vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);

const minute = 60_000;

test("a widget that stays open loads the absences again when the company's day begins", async () => {
  // At this moment it is 23:30 on 1 March in Warsaw and 00:30 on 2 March in Kyiv. The fake clock
  // starts before the store and the widget exist, so their dates and timers follow it.
  vi.useFakeTimers({ now: new Date("2027-03-01T22:30:00Z") });
  const requestedPaths: string[] = [];
  httpClient.send = async (config) => {
    requestedPaths.push(requestUrl(config));
    // One body answers every request: it carries the settings for `loadSettings` and an empty list
    // for the widget.
    const data = { settings: { "main.timezone": { value: "Europe/Warsaw" } } };
    return { config, status: 200, headers: {}, data: { data, result: [], meta: { total: 0 } } };
  };
  const store = createAppStore();
  await store.dispatch(loadSettings());
  // The user's day began half an hour ago, and the company's begins in half an hour.
  setTimezone("Europe/Kyiv");
  const root = createRoot(document.createElement("div"));
  await act(async () =>
    root.render(
      <Provider store={store}>
        <MemoryRouter>
          <LeaveTodayAbsent id="widget" mode="view" />
        </MemoryRouter>
      </Provider>,
    ),
  );
  // The settings request is recorded as well, so only paths with the widget's id are counted.
  const countRequests = () => requestedPaths.filter((path) => path.includes("/absent/widget")).length;
  // Moves Warsaw to 23:55, still the old day. The next step of 10 minutes reaches 00:05 and must
  // cause the second request.
  await act(() => vi.advanceTimersByTimeAsync(25 * minute));
  expect(countRequests()).toBe(1);
  await act(() => vi.advanceTimersByTimeAsync(10 * minute));
  expect(countRequests()).toBe(2);
  // Unmounts while the fake timers are still active, so that cleanup meets the same timers the
  // widget started.
  await act(async () => root.unmount());
  vi.useRealTimers();
});
