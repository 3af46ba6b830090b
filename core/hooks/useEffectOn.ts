import { useEffect, useEffectEvent, type EffectCallback } from "react";

/**
 * Runs an effect on mount and whenever one of `values` changes. Other values that the effect reads are current, but do not trigger it. Use
 * `useEffect` if all values may trigger it.
 */
export function useEffectOn(effect: EffectCallback, values: readonly unknown[]) {
  const run = useEffectEvent(effect);
  // oxlint-disable-next-line react-hooks/exhaustive-deps -- the caller lists the dependencies
  useEffect(() => run(), values);
}

/** Runs an effect on mount only. */
export const useMountEffect = (effect: EffectCallback) => useEffectOn(effect, []);
