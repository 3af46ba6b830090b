/*
 * Serves the route that takes a question, validates it, settles its language and returns the text
 * from `answerTo` as the only result.
 */
import { text } from "#common/record.ts";
import { readValue, textOf } from "#common/values.ts";
import type { LanguageCode } from "#common/api.ts";
import { userRoute, type Call } from "../engine/call.ts";
import type { Feature } from "../engine/feature.ts";
import { invalidFields } from "../engine/httpError.ts";
import { answerTo } from "./assistant/answer.ts";

/** The service's code for each locale of the client. */
const codeByLocale = new Map<string, LanguageCode>([
  ["en", "en"],
  ["uk", "ua"],
  ["ru", "ru"],
]);

function answerQuestion({ body, language }: Call) {
  const query = readValue(text({ required: true, max: 1000 }), body.query);
  if (query.error) throw invalidFields({ query: [query.error] });
  // A known locale in the body takes precedence, so "uk" selects "ua". Any other value falls back
  // to the language of the call.
  const questionLanguage = codeByLocale.get(textOf(body.language)) ?? language;
  return { data: { results: [{ text: answerTo(query.value as string, questionLanguage) }] } };
}

/** Answers questions about using the client. */
export const assistant: Feature = { routes: [userRoute("POST", "/assistant/ask", answerQuestion)] };
