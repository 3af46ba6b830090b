import { useEffect, useState, useSyncExternalStore } from "react";
import { below, get, patch, post } from "#core/requests/ask.ts";
import { createAttempt, type ExternalQuestion, type ExternalQuiz } from "./attempt.ts";

const path = "/quizzes/external";
/** In milliseconds: a phone between two networks may never hear what came of a request. */
const patience = 30_000;

/** The test that a link opens, for as long as its page shows. No account is needed, and nothing of it stays behind. */
export function useAttempt(token: string) {
  const [attempt] = useState(() =>
    createAttempt({
      // where the link opens nothing, that takes the place of the page
      show: async () => (await get<ExternalQuiz>(below(path, token), { background: false })).result,
      async start() {
        const { result, meta } = await post<{ ordering: number; question: ExternalQuestion }[]>(below(path, token));
        const questions = result.toSorted((a, b) => a.ordering - b.ordering).map(({ question }) => question);
        return { questions, signature: meta?.token as string | undefined };
      },
      async answer(signature, answer) {
        const { result } = await patch<object | undefined>(below(path, signature), answer, { signal: AbortSignal.timeout(patience) });
        if (!result) throw new Error("Something else than the service has answered");
        return result;
      },
    }),
  );
  useEffect(() => {
    void attempt.load();
    return attempt.leave;
  }, [attempt]);
  return { ...useSyncExternalStore(attempt.subscribe, attempt.read), attempt };
}
