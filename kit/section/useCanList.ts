import { useCan } from "#core/session/useAuth.ts";
import type { Section } from "./section.ts";

/** Returns whether the user can open a section's list. Users who cannot may still open their own records. */
export function useCanList({ guard: { permissions, compare } }: Pick<Section, "guard">) {
  const can = useCan();
  return !permissions || can({ required: permissions, compare });
}
