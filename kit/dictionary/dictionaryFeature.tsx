import type { FeatureDescriptor } from "#core/feature.ts";
import { sectionFeature, type SectionParts } from "../section/sectionFeature.tsx";

type DictionaryParts = SectionParts & {
  /** Position in the menu of dictionaries. Defaults to the end. */
  ordering?: number;
};

/** Declares a dictionary: a section of records with name and note. */
export function dictionaryFeature({ ordering, menu = { list: "registry", ordering }, ...parts }: DictionaryParts): FeatureDescriptor {
  async function list() {
    const [{ DictionaryListPage }, section] = await Promise.all([import("./DictionaryListPage.tsx"), parts.section()]);
    return () => <DictionaryListPage of={section} />;
  }
  const form = async () => (await import("./DictionaryForm.tsx")).DictionaryForm;
  return sectionFeature({ list, form, ...parts, menu });
}
