import { questions } from "../names.ts";

/** Search parameter of the selected collection. */
export const collectionParam = "questionCollectionId";

/** Returns the URL of the list of questions, optionally for one collection. */
export const questionsUrl = (id?: string | null) => (id ? `${questions.url}?${collectionParam}=${encodeURIComponent(id)}` : questions.url);
