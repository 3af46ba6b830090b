import type { Catalogue } from "./catalogue.ts";

type Keys = readonly string[];
type IsGrantable = (key: string) => boolean;

/** How a check box stands for one key or for all of a block. Keys that may not be granted do not count. */
export function tickOf(keys: Keys, held: Keys, isGrantable: IsGrantable): "on" | "part" | "off" {
  const own = keys.filter(isGrantable);
  const ticked = own.filter((key) => held.includes(key));
  return !ticked.length ? "off" : ticked.length < own.length ? "part" : "on";
}

/**
 * What happens when the box of these keys is pressed. `others` are the keys elsewhere that come or go with them, about
 * which the user is asked first.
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
    /** Takes the keys as they stand when the user has answered. */
    apply: (now: Keys): string[] => (isOn ? now.filter((key) => !changed.has(key)) : [...new Set([...now, ...changed])]),
  };
}
