import { useEffect, useRef, useState } from "react";
import type { Id } from "#common/api.ts";
import { assignedProcesses } from "../store.ts";
import { useTickRequests } from "./requests.ts";

/** Delay between the last change and reloading the process, in milliseconds. */
const reloadDelay = 1000;

type Option = { id: Id; status: boolean };
/** Change of an option by the user. `changeNumber` counts all changes of the checklist. */
type Tick = { status: boolean; changeNumber: number };

/**
 * Returns the state of a checklist. Changes show immediately and are sent one after the other. They override the stored options until the
 * process was reloaded after the last change, since earlier responses may be outdated.
 */
export function useTicks(process: Id, step: Id) {
  const { tick } = useTickRequests();
  const { load } = assignedProcesses.hooks.useOperations();
  const [ticks, setTicks] = useState<Readonly<Record<Id, Tick>>>({});
  const queue = useRef<Promise<unknown>>(Promise.resolve());
  const lastChangeNumber = useRef(0);
  const isReloadDue = useRef(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  async function reload() {
    const numberAtStart = lastChangeNumber.current;
    isReloadDue.current = false;
    await load(process);
    if (lastChangeNumber.current === numberAtStart) setTicks({});
  }
  /** Reverts a rejected change, unless the user has changed the option again. */
  const revert = (option: Id, rejected: Tick) =>
    setTicks((current) => {
      if (current[option] !== rejected) return current;
      const { [option]: _, ...others } = current;
      return others;
    });
  async function send(option: Id, change: Tick) {
    const isAccepted = await tick({ step, option, status: change.status });
    if (isAccepted) isReloadDue.current = true;
    else revert(option, change);
    const isLastChange = change.changeNumber === lastChangeNumber.current;
    if (isReloadDue.current && isLastChange) timer.current = setTimeout(() => void reload(), reloadDelay);
  }
  return {
    isTicked: ({ id, status }: Option) => ticks[id]?.status ?? status,
    setTicked(option: Id, status: boolean) {
      const next = { status, changeNumber: (lastChangeNumber.current += 1) };
      clearTimeout(timer.current);
      setTicks((others) => ({ ...others, [option]: next }));
      queue.current = queue.current.then(() => send(option, next));
    },
  };
}
