import { lazyNamed } from "#core/lazy.ts";
import type { Section } from "./section.ts";
import type { SectionFilter } from "./SectionFilters.tsx";

/** Loads the filters and the code of forms when the panel opens. */
export type LoadFilters = () => Promise<{ filters: SectionFilter }>;

/** Creates the filter panel of a section's list. Call it outside the page component. */
export function filterPanel(of: Section<any>, load: LoadFilters) {
  const Panel = lazyNamed(async () => {
    const [{ SectionFilters }, { filters }] = await Promise.all([import("./SectionFilters.tsx"), load()]);
    return { Panel: () => <SectionFilters of={of} filters={filters} /> };
  }, "Panel");
  return <Panel />;
}
