import { useEffect, useState, useSyncExternalStore } from "react";
import { toPath, get, patch, post, type ApiResponse } from "#core/requests/requests.ts";
import { preloadMarkdown } from "#kit/markdown/MarkdownViewer.tsx";
import { createAttempt, withSortedOptions, type ExternalQuiz, type Outcome, type UnsortedQuestion } from "./attempt.ts";
import { tabStorage } from "./tabStorage.ts";

type OrderedQuestion = { ordering: number; question: UnsortedQuestion };

const path = "/quizzes/external";
/** Timeout of requests in milliseconds. A response may never arrive when a phone switches networks. */
const requestTimeout = 30_000;

/** Sends a request. Rejects responses that are not from the service, such as the login page of a public network. */
async function requestResult<Result>(request: (signal: AbortSignal) => Promise<ApiResponse<Result | undefined>>) {
  const { result, meta } = await request(AbortSignal.timeout(requestTimeout));
  if (result === undefined) throw new Error("The response is not from the service");
  return { result, meta };
}

/** Returns the attempt at the test that a link opens. Needs no account, and stores data only until the tab is closed. */
export function useAttempt(token: string) {
  const [attempt] = useState(() =>
    createAttempt(
      {
        // not in the background, so that an invalid link opens the error page
        show: async () => (await requestResult((signal) => get<ExternalQuiz>(toPath(path, token), { background: false, signal }))).result,
        async start() {
          const { result, meta } = await requestResult((signal) => post<OrderedQuestion[]>(toPath(path, token), undefined, { signal }));
          const questions = result.toSorted((a, b) => a.ordering - b.ordering).map(({ question }) => withSortedOptions(question));
          // loads the code for all texts first, since the time runs from the first question on
          await Promise.allSettled(questions.map(({ text }) => preloadMarkdown(text ?? "")));
          return { questions, signature: meta?.token as string | undefined };
        },
        answer: async (signature, answer) =>
          // only the response to the last answer has a result
          (await requestResult((signal) => patch<Outcome | null>(toPath(path, signature), answer, { signal }))).result ?? {},
      },
      tabStorage(token),
    ),
  );
  useEffect(() => {
    void attempt.load();
    return attempt.close;
  }, [attempt]);
  return { ...useSyncExternalStore(attempt.subscribe, attempt.read), attempt };
}
