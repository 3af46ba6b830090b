import type { Permission } from "#common/permissions/index.ts";
import type { FeatureDescriptor, TextsLoader } from "#core/feature.ts";
import { lazyNamed } from "#core/lazy.ts";
import { mergeDeep } from "#core/lib/record.ts";
import { dictionaryRoutes } from "../section/dictionaryRoutes.tsx";
import type { Dictionary, DictionaryEntry } from "./dictionary.ts";
import type { DictionaryPages } from "./dictionaryPages.tsx";

type Parts = {
  /** The dictionary's own texts; what all dictionaries say alike stands beneath them. */
  texts: TextsLoader;
  /** The module with the pages, which loads when somebody opens the dictionary. */
  pages: () => Promise<DictionaryPages>;
  /** The place in the menu; without one the dictionary stands after all others. */
  ordering?: number;
};

const withShared =
  (own: TextsLoader): TextsLoader =>
  async (language) => {
    const [shared, texts] = await Promise.all([import(`./texts/${language}.ts`) as ReturnType<TextsLoader>, own(language)]);
    return { default: mergeDeep(shared.default, texts.default) };
  };

/** What a dictionary hands to the client. A feature that has more lays it over this. */
export function dictionaryFeature<T extends DictionaryEntry>(
  dictionary: Dictionary<T>,
  { texts, pages, ordering }: Parts,
): FeatureDescriptor {
  const { key, address, module, rights, store } = dictionary;
  const { read, write } = rights;
  const Root = lazyNamed(pages, "Root");
  const List = lazyNamed(pages, "List");
  const Create = lazyNamed(pages, "Create");
  const Edit = lazyNamed(pages, "Edit");
  const right = (name: Permission) => ({
    type: "permissions" as const,
    key: name,
    title: `${key}:rolesBlock.primary.${name}`,
    description: `${key}:rolesBlock.secondary.${name}`,
  });
  return {
    key,
    texts: withShared(texts),
    stores: [store],
    routes: dictionaryRoutes(key, { module, rights, root: <Root />, list: <List />, create: <Create />, edit: <Edit /> }),
    menu: {
      registry: [
        {
          path: address,
          title: `${key}:navMenu.${key}`,
          ordering,
          modules: module && [module].flat(),
          permissions: [read],
          create: `${address}/new`,
          createPermissions: [write],
        },
      ],
    },
    workers: [
      {
        id: key,
        worker: async () => (await import("./dictionaryWorker.ts")).dictionaryWorker(dictionary),
        permissions: [read],
      },
    ],
    modules: {
      roles: { permissions: [{ title: `${key}:rolesBlock.title`, list: [right(read), { ...right(write), dependencies: [read] }] }] },
    },
  };
}
