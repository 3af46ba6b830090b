import type { FeatureDescriptor } from "#core/feature.ts";
import { sectionFeature, type SectionFeatureOptions } from "../section/sectionFeature.tsx";

type DictionaryFeatureOptions = SectionFeatureOptions & {
  /** Position in the menu of dictionaries. Defaults to the end. */
  ordering?: number;
};

/** Declares a dictionary: a section of records with name and note. */
export function dictionaryFeature({
  ordering,
  menu = { list: "registry", ordering },
  ...options
}: DictionaryFeatureOptions): FeatureDescriptor {
  async function list() {
    const [{ DictionaryListPage }, section] = await Promise.all([import("./DictionaryListPage.tsx"), options.section()]);
    return () => <DictionaryListPage of={section} />;
  }
  const form = async () => (await import("./DictionaryForm.tsx")).DictionaryForm;
  return sectionFeature({ list, form, ...options, menu });
}
