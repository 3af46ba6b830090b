import type { Answers } from "./answers.ts";

// The tab keeps unsent answers until it is closed, because phones reload pages that were in the background without asking.

const keyOf = (token: string) => `form/${token}`;

export function readSavedAnswers(token: string): Answers {
  try {
    return JSON.parse(sessionStorage.getItem(keyOf(token)) ?? "{}") as Answers;
  } catch {
    return {}; // storage is disabled
  }
}

export function saveAnswers(token: string, answers: Answers) {
  try {
    sessionStorage.setItem(keyOf(token), JSON.stringify(answers));
  } catch {
    // storage is full or disabled
  }
}

export function removeSavedAnswers(token: string) {
  try {
    sessionStorage.removeItem(keyOf(token));
  } catch {
    // storage is disabled
  }
}
