import { serverSupports } from "./capabilities.ts";
import { get, type ApiResponse, type Path } from "./requests.ts";

/** Returns the parameters of a change. The relations are only requested if the response can contain them. */
export const changeParams = (params: { relations?: string[] }) => (serverSupports("savedRelations") ? params : {});

/**
 * Adds the relations of a saved record to the response. If the server does not include them in responses to changes, the record is loaded
 * again. If that fails, the change itself has still succeeded.
 */
export async function withSavedRelations<R extends ApiResponse>(saved: R, path: Path, relations: string[] = []): Promise<R> {
  if (relations.length === 0 || serverSupports("savedRelations")) return saved;
  const loaded = await get(path, { params: { relations } }).catch(() => undefined);
  return loaded ? { ...saved, entities: { ...saved.entities, ...loaded.entities }, outdatedIds: loaded.outdatedIds } : saved;
}
