import { memo, Suspense, useEffect, useEffectEvent, useState, type ComponentType } from "react";
import type { WorkerEntry } from "#core/feature.ts";
import { waitForIdle } from "#core/lazy.ts";
import { byOrdering } from "#core/lib/lists.ts";
import { registry } from "#core/registry.ts";
import { can } from "#core/session/can.ts";
import { useAppSelector } from "#core/state/hooks.ts";
import type { AuthState } from "#core/session/authSlice.ts";

type ActiveWorker = WorkerEntry & { component: ComponentType };

const toComponent = (useWorker: () => void) =>
  memo(function Worker() {
    useWorker();
    return null;
  });

async function loadWorker(entry: WorkerEntry): Promise<ActiveWorker | undefined> {
  try {
    return { ...entry, component: entry.component ?? toComponent(await entry.worker()) };
  } catch (failure) {
    // Only workers that have to run before the first render stop the start; others are left out.
    if (entry.preload) throw failure;
  }
}

async function loadWorkers(shouldLoad: (entry: WorkerEntry) => boolean): Promise<ActiveWorker[]> {
  const loaded = await Promise.all((registry.workers ?? []).filter(shouldLoad).map(loadWorker));
  return loaded.filter((worker) => !!worker).sort(byOrdering);
}

let preloaded: ActiveWorker[] = [];
/** Loads workers that have to run before the first render. */
export async function preloadWorkers() {
  preloaded = await loadWorkers((entry) => !!entry.preload);
}

type Session = Pick<AuthState, "id" | "permissions" | "modules">;

/**
 * Checks whether a worker runs in a session. Those with `preload` handle all requests and always run. Those that require no permission also
 * run for users without any, who would otherwise see neither errors nor notifications.
 */
export function canRun({ preload, permissions = [], compare, modules = [] }: WorkerEntry, session: Session) {
  if (preload) return true;
  if (!session.id || !modules.every((name) => session.modules.includes(name))) return false;
  return permissions.length === 0 || can(session.permissions, { required: permissions, compare });
}

/** Runs the features' workers: some always, others only for signed-in users with the required permissions. */
export function WorkersHost() {
  const [active, setActive] = useState(preloaded);
  const id = useAppSelector((state) => state.auth.id);
  const permissions = useAppSelector((state) => state.auth.permissions);
  const modules = useAppSelector((state) => state.auth.modules);

  const session = { id, permissions, modules };

  const activate = useEffectEvent((loaded: ActiveWorker[]) =>
    setActive((current) => {
      const activeIds = new Set(current.map((worker) => worker.id));
      const all = [...current, ...loaded.filter((worker) => !activeIds.has(worker.id))];
      // The session may have changed while the code was loading.
      return all.filter((worker) => canRun(worker, session));
    }),
  );

  const startWorkers = useEffectEvent(async (shouldStart: (entry: WorkerEntry) => boolean) => {
    const activeIds = new Set(active.map((worker) => worker.id));
    activate(await loadWorkers((entry) => shouldStart(entry) && !activeIds.has(entry.id) && canRun(entry, session)));
  });

  useEffect(() => {
    void startWorkers(({ startsWithSession }) => !!startsWithSession);
    void waitForIdle().then(() => startWorkers(() => true));
  }, [id, permissions, modules]);

  // Loads workers again that failed without a connection.
  useEffect(() => {
    const startAll = () => void startWorkers(() => true);
    addEventListener("online", startAll);
    return () => removeEventListener("online", startAll);
  }, []);

  return active.map(({ id: key, component: Worker }) => (
    <Suspense key={key}>
      <Worker />
    </Suspense>
  ));
}
