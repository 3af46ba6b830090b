// @vitest-environment jsdom
import { act } from "react";
import { createRoot } from "react-dom/client";
import { Provider } from "react-redux";
import { MemoryRouter } from "react-router";
import { expect, test, vi } from "vitest";
import { authSlice } from "#core/session/authSlice.ts";
import { createAppStore } from "#core/state/createAppStore.ts";
import { NotificationRow } from "./NotificationRow.tsx";

// React's `act` logs warnings unless this global is true.
vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);
// jsdom does not implement `matchMedia`, so code that calls it would fail without this stub.
vi.stubGlobal("matchMedia", () => ({ matches: false }));

// The last column is the expected `href`; null means that the row contains no link at all.
test.each([
  ["a report under the name of its event", "analytics:report.notification.is_ready", '{"report_id":"7"}', "/analytics/reports/7"],
  ["an object as its data", "events:item.notification.new", { eventId: "7" }, "/calendar/7"],
  ["unreadable data", "leave:request.notification.approve", "{", null],
  ["an unknown type", "weather:storm.notification", '{"id":"7"}', null],
])("a notification with %s can be shown, and links to its record if possible", async (_, type, data, link) => {
  const store = createAppStore();
  // A declaration's `linkTo` receives the viewer's id and permission check, so the store needs a
  // viewer before the row is rendered.
  store.dispatch(authSlice.actions.touchToken({ id: "viewer", permissions: ["all"] }));
  const container = document.createElement("div");
  const root = createRoot(container);
  // The cast lets the second case pass an object where the type expects a string.
  const item = { id: "1", type, data: data as string, createdAt: "2026-05-01T10:00:00Z", readAt: null };
  await act(async () =>
    root.render(
      <Provider store={store}>
        <MemoryRouter>
          <NotificationRow item={item} onRead={() => {}} onOpen={() => {}} />
        </MemoryRouter>
      </Provider>,
    ),
  );
  expect(container.querySelector("li")).not.toBeNull();
  // Without an anchor the optional chain gives undefined, which `toBe(null)` would reject.
  expect(container.querySelector("a")?.getAttribute("href") ?? null).toBe(link);
  await act(async () => root.unmount());
});
