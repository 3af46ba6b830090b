import type { FeatureDescriptor } from "#core/feature.ts";
import { sectionFeature, type SectionParts } from "../section/sectionFeature.tsx";

type DictionaryParts = SectionParts & {
  /** The place among the dictionaries of the menu; without one it stands after all others. */
  ordering?: number;
};

/** A section among the company's lists: records with name and note. */
export function dictionaryFeature({ ordering, menu = { list: "registry", ordering }, ...parts }: DictionaryParts): FeatureDescriptor {
  async function list() {
    const [{ DictionaryListPage }, section] = await Promise.all([import("./DictionaryListPage.tsx"), parts.section()]);
    return () => <DictionaryListPage of={section} />;
  }
  const form = async () => (await import("./DictionaryForm.tsx")).DictionaryForm;
  return sectionFeature({ list, form, ...parts, menu });
}
