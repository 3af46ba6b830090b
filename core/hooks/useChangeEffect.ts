import { useEffect, useEffectEvent, type EffectCallback } from "react";

/**
 * Runs an effect on mount and whenever one of `changes` differs. Other values that it reads are current, but do not trigger it. Use
 * `useEffect` if all values may trigger it.
 */
export function useChangeEffect(effect: EffectCallback, changes: readonly unknown[]) {
  const run = useEffectEvent(effect);
  // oxlint-disable-next-line react-hooks/exhaustive-deps -- the caller lists the dependencies
  useEffect(() => run(), changes);
}

/** Runs an effect on mount only. */
export const useMountEffect = (effect: EffectCallback) => useChangeEffect(effect, []);
