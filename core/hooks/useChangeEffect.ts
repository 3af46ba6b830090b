import { useEffect, useEffectEvent, type EffectCallback } from "react";

/**
 * An effect that runs when the component appears and whenever one of `changes` is another. Whatever else it reads is as it
 * stands by then, and starts nothing. An effect that may as well run for all that it reads is a plain `useEffect`.
 */
export function useChangeEffect(effect: EffectCallback, changes: readonly unknown[]) {
  const run = useEffectEvent(effect);
  // oxlint-disable-next-line react-hooks/exhaustive-deps -- the caller names what starts it
  useEffect(() => run(), changes);
}

/** An effect for the moment in which the component appears. What it reads may change later without starting it again. */
export const useMountEffect = (effect: EffectCallback) => useChangeEffect(effect, []);
