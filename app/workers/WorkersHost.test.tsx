// @vitest-environment jsdom
import { act, useEffect } from "react";
import { createRoot } from "react-dom/client";
import { Provider } from "react-redux";
import { expect, test, vi } from "vitest";
import type { TenantModule } from "#common/api.ts";
import type { WorkerEntry } from "#core/feature.ts";
import { signalFirstScreen } from "#core/lazy.ts";
import { fillRegistry } from "#core/registry.ts";
import { authSlice } from "#core/session/authSlice.ts";
import { clear } from "#core/state/coreSlice.ts";
import { createAppStore } from "#core/state/createAppStore.ts";
import { preloadWorkers, WorkersHost } from "./WorkersHost.tsx";

vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);
signalFirstScreen();

/**
 * Ids of mounted workers. A set keeps insertion order, so it also shows the order in which their
 * effects ran.
 */
const running = new Set<string>();
/**
 * Ids of workers whose code was requested, whether or not they were mounted afterwards.
 */
const fetched = new Set<string>();
const worker = (id: string, entry?: Partial<WorkerEntry>): WorkerEntry => ({
  id,
  async worker() {
    fetched.add(id);
    return function useWorker() {
      useEffect(() => {
        running.add(id);
        // Stopping a worker unmounts its component, and this cleanup then removes the id.
        return () => void running.delete(id);
      }, []);
    };
  },
  ...entry,
});
// The expected order follows from `ordering`: "sse" (98) comes before "socket" (99), and workers
// without a value follow in the order listed here. "kanban" needs both permissions, while
// "messages" needs just one of its two.
fillRegistry([
  {
    key: "probe",
    workers: [
      worker("core", { preload: true }),
      worker("socket", { ordering: 99 }),
      worker("sse", { ordering: 98 }),
      worker("auth", { preload: true, ordering: 1 }),
      worker("levels", { permissions: ["levels.module.read"] }),
      worker("messages", { permissions: ["messages.module.users.read", "messages.module.candidates.read"], compare: "some" }),
      worker("kanban", { permissions: ["levels.module.read", "kanban.module"] }),
      worker("surveys", { modules: ["surveys"] }),
    ],
  },
]);

test.each<[string, string[], TenantModule[], string]>([
  ["an owner", ["owner"], ["surveys"], "auth core sse socket levels messages kanban surveys"],
  ["an owner in a company without the module", ["owner"], ["hr"], "auth core sse socket levels messages kanban"],
  [
    "a user with some permissions",
    ["levels.module.read", "messages.module.users.read"],
    ["surveys"],
    "auth core sse socket levels messages surveys",
  ],
  ["a user without permissions", [], ["surveys"], "auth core sse socket surveys"],
])("for %s, permitted workers run until the permission or the session ends", async (_who, permissions, modules, expected) => {
  // Unlike `running`, this set does not empty itself when the previous case unmounts.
  fetched.clear();
  const store = createAppStore([]);
  const root = createRoot(document.createElement("div"));
  // Has to finish before the render, because `WorkersHost` takes the preloaded workers as its
  // initial state.
  await preloadWorkers();
  await act(async () =>
    root.render(
      <Provider store={store}>
        <WorkersHost />
      </Provider>,
    ),
  );
  // Without a session id, `canRun` accepts only workers with `preload`.
  expect([...running]).toEqual(["auth", "core"]);

  await act(async () => store.dispatch(authSlice.actions.touchToken({ id: "u", token: "t", permissions, modules })));
  expect([...running].join(" ")).toBe(expected);
  // Both sets being equal shows that no code is loaded for workers that the session may not run.
  expect(fetched).toEqual(running);

  await act(async () =>
    store.dispatch(authSlice.actions.touchToken({ id: "u", token: "t", permissions: ["levels.module.read"], modules: [] })),
  );
  // The empty module list stops "surveys", and the single permission stops "messages" and
  // "kanban". For the user who had no permissions, "levels" starts only now.
  expect([...running].toSorted()).toEqual(["auth", "core", "levels", "socket", "sse"]);

  await act(async () => store.dispatch(clear()));
  expect([...running]).toEqual(["auth", "core"]);
  // Runs the remaining cleanups, so that `running` is empty for the next case.
  await act(async () => root.unmount());
});
