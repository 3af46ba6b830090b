import type { FeatureDescriptor, TextsLoader } from "#core/feature.ts";
import { mergeDeep } from "#core/lib/record.ts";
import { sectionFeature, type SectionParts } from "../section/sectionFeature.tsx";

type DictionaryParts = Omit<SectionParts, "menu" | "list" | "form"> &
  Partial<Pick<SectionParts, "list" | "form">> & {
    /** The place in the menu; without one the dictionary stands after all others. */
    ordering?: number;
  };

/** What all dictionaries say alike stands beneath the own texts of each. */
const withShared =
  (own: TextsLoader): TextsLoader =>
  async (language) => {
    const [shared, texts] = await Promise.all([import(`./texts/${language}.ts`) as ReturnType<TextsLoader>, own(language)]);
    return { default: mergeDeep(shared.default, texts.default) };
  };

/** A section among the company's lists: records with name and note, in the words of dictionaries. */
export function dictionaryFeature({ texts, ordering, ...parts }: DictionaryParts): FeatureDescriptor {
  async function list() {
    const [{ DictionaryListPage }, section] = await Promise.all([import("./DictionaryListPage.tsx"), parts.section()]);
    return () => <DictionaryListPage of={section} />;
  }
  const form = async () => (await import("./DictionaryForm.tsx")).DictionaryForm;
  return sectionFeature({ list, form, ...parts, texts: withShared(texts), menu: { list: "registry", ordering } });
}
