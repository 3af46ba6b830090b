import { questions } from "../names.ts";

/** Search parameter of the selected collection. */
export const collectionParam = "questionCollectionId";

/** Returns the address of the list of questions, optionally for one collection. */
export const questionsIn = (id?: string | null) =>
  id ? `${questions.address}?${collectionParam}=${encodeURIComponent(id)}` : questions.address;
