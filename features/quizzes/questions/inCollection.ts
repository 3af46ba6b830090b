import { questions } from "../names.ts";

/** What the address of the list calls the collection that is looked into. */
export const collectionParam = "questionCollectionId";

/** The questions of a collection, or all of them. */
export const questionsIn = (id?: string | null) =>
  id ? `${questions.address}?${collectionParam}=${encodeURIComponent(id)}` : questions.address;
