import type { Catalogue } from "./catalogue.ts";

type Keys = readonly string[];
type IsGrantable = (key: string) => boolean;

/** Returns the state of a check box for one or several permissions. Ignores those that the user may not grant. */
export function tickOf(keys: Keys, held: Keys, isGrantable: IsGrantable): "on" | "part" | "off" {
  const own = keys.filter(isGrantable);
  const ticked = own.filter((key) => held.includes(key));
  return !ticked.length ? "off" : ticked.length < own.length ? "part" : "on";
}

/**
 * Returns the changes when a check box is toggled. `others` are additional permissions that have to be added or removed too, which the user
 * confirms first.
 */
export function press(catalogue: Catalogue, keys: Keys, held: Keys, isGrantable: IsGrantable) {
  const own = keys.filter(isGrantable);
  const isOn = tickOf(keys, held, isGrantable) === "on";
  const concerned = keys.flatMap((key) => {
    if (!isOn) return catalogue.needsOf(key).filter((need) => !held.includes(need) && isGrantable(need));
    const dependents = catalogue.dependentsOf(key);
    return held.filter((other) => dependents.has(other));
  });
  const others = [...new Set(concerned)].filter((key) => !keys.includes(key));
  const changed = new Set([...own, ...others]);
  return {
    isOn,
    others,
    /** Applies the change to the current permissions, which may have changed before the user confirmed. */
    apply: (now: Keys): string[] => (isOn ? now.filter((key) => !changed.has(key)) : [...new Set([...now, ...changed])]),
  };
}
