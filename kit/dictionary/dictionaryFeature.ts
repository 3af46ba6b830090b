import type { FeatureDescriptor, TextsLoader } from "#core/feature.ts";
import { mergeDeep } from "#core/lib/record.ts";
import { sectionFeature, type SectionParts } from "../section/sectionFeature.tsx";

type DictionaryParts = Omit<SectionParts, "menu"> & {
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

/** What a dictionary hands to the client: a section among the company's lists, with the words of dictionaries. */
export const dictionaryFeature = ({ texts, ordering, ...parts }: DictionaryParts): FeatureDescriptor =>
  sectionFeature({ ...parts, texts: withShared(texts), menu: { list: "registry", ordering } });
