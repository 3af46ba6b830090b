import type { Catalogue } from "./catalogue.ts";

type Keys = readonly string[];
type IsGrantable = (key: string) => boolean;

/** Returns the state of a check box for one or several permissions. Ignores those that the user may not grant. */
export function checkStateOf(keys: Keys, selected: Keys, isGrantable: IsGrantable): "on" | "part" | "off" {
  const grantable = keys.filter(isGrantable);
  const checked = grantable.filter((key) => selected.includes(key));
  if (!checked.length) return "off";
  return checked.length < grantable.length ? "part" : "on";
}

/**
 * Returns what toggling a check box changes. `additionalKeys` are permissions besides `keys` that have to be added or removed too, which the
 * user confirms first.
 */
export function planToggle(catalogue: Catalogue, keys: Keys, selected: Keys, isGrantable: IsGrantable) {
  const grantable = keys.filter(isGrantable);
  const isRemoval = checkStateOf(keys, selected, isGrantable) === "on";
  const affected = keys.flatMap((key) => {
    if (!isRemoval) return catalogue.dependenciesOf(key).filter((dependency) => !selected.includes(dependency) && isGrantable(dependency));
    const dependents = catalogue.dependentsOf(key);
    return selected.filter((other) => dependents.has(other));
  });
  const additionalKeys = [...new Set(affected)].filter((key) => !keys.includes(key));
  const changed = new Set([...grantable, ...additionalKeys]);
  return {
    isRemoval,
    additionalKeys,
    /** Applies the change to the current permissions, which may have changed before the user confirmed. */
    apply: (current: Keys): string[] => (isRemoval ? current.filter((key) => !changed.has(key)) : [...new Set([...current, ...changed])]),
  };
}
