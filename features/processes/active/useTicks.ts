import { useEffect, useRef, useState } from "react";
import type { Id } from "#common/api.ts";
import { assignedProcesses } from "../store.ts";
import { useTickRequests } from "./requests.ts";

/** Delay between the last change and reloading the process, in milliseconds. */
const reloadDelay = 1000;

type Option = { id: Id; status: boolean };
type Tick = { status: boolean; number: number };

/**
 * Returns the state of a checklist. Changes show immediately and are sent one after the other. They override the stored options until the
 * process was reloaded after the last change, since earlier responses may be outdated.
 */
export function useTicks(process: Id, step: Id) {
  const { tick } = useTickRequests();
  const { load } = assignedProcesses.hooks.useOperations();
  const [ticks, setTicks] = useState<Readonly<Record<Id, Tick>>>({});
  const queue = useRef<Promise<unknown>>(Promise.resolve());
  const lastNumber = useRef(0);
  const isReloadDue = useRef(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  async function reload() {
    const number = lastNumber.current;
    isReloadDue.current = false;
    await load(process);
    if (number === lastNumber.current) setTicks({});
  }
  async function send(option: Id, { status, number }: Tick) {
    if (await tick({ step, option, status })) isReloadDue.current = true;
    // reverts a rejected change, unless the option was changed again
    else setTicks(({ [option]: current, ...others }) => (current && current.number > number ? { ...others, [option]: current } : others));
    if (isReloadDue.current && number === lastNumber.current) timer.current = setTimeout(() => void reload(), reloadDelay);
  }
  return {
    isTicked: ({ id, status }: Option) => ticks[id]?.status ?? status,
    set(option: Id, status: boolean) {
      const next = { status, number: (lastNumber.current += 1) };
      clearTimeout(timer.current);
      setTicks((others) => ({ ...others, [option]: next }));
      queue.current = queue.current.then(() => send(option, next));
    },
  };
}
