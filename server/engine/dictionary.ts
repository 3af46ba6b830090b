import { permissionsOf, type Area } from "#common/permissions/index.ts";
import type { RecordDeclaration } from "#common/record.ts";
import { pick } from "./data/kind.ts";
import { resource, type ResourceOptions, type ResourceFeature } from "./resource.ts";

/** Settings of a dictionary. Path and permissions are derived from its name. */
type DictionaryOptions<D extends RecordDeclaration> = Partial<Omit<ResourceOptions<D>, "record">>;

/** Resource with selectable records. Everybody can see their names in pickers. */
export const dictionary = <D extends RecordDeclaration>(
  key: Area,
  record: D,
  { orderBy = [], ...options }: DictionaryOptions<D> = {},
): ResourceFeature<D> =>
  resource({
    path: `/${key}`,
    record,
    permissions: permissionsOf(key),
    orderBy: ["name", "created_at", "updated_at", ...orderBy],
    toPublic: (row) => pick(row, ["id", "name", "ordering", "color", "icon"]),
    ...options,
  });
