import { lazyNamed } from "#core/lazy.ts";
import type { Section } from "./section.ts";
import type { SectionFilter } from "./SectionFilters.tsx";

/** Loads a list's filters, which bring the code of forms along, when somebody opens their panel. */
export type LoadFilters = () => Promise<{ filters: SectionFilter }>;

/** The panel with the filters of a section's list. Stated outside the page. */
export function filterPanel(of: Section<any>, load: LoadFilters) {
  const Panel = lazyNamed(async () => {
    const [{ SectionFilters }, { filters }] = await Promise.all([import("./SectionFilters.tsx"), load()]);
    return { Panel: () => <SectionFilters of={of} filters={filters} /> };
  }, "Panel");
  return <Panel />;
}
