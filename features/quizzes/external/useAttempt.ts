import { useEffect, useState, useSyncExternalStore } from "react";
import { toPath, get, patch, post, type ApiResponse } from "#core/requests/requests.ts";
import { preloadMarkdown } from "#kit/markdown/MarkdownViewer.tsx";
import { createAttempt, withSortedOptions, type ExternalQuiz, type Outcome, type UnsortedQuestion } from "./attempt.ts";
import { tabStorage } from "./tabStorage.ts";

type OrderedQuestion = { ordering: number; question: UnsortedQuestion };

const path = "/quizzes/external";
/** In milliseconds. A response may never arrive when a phone switches networks. */
const requestTimeout = 30_000;
const requestOptions = () => ({ hasNoRecords: true, signal: AbortSignal.timeout(requestTimeout) });

/** Rejects responses that are not from the service, such as the login page of a public network. */
async function requestResult<Result>(request: Promise<ApiResponse<Result | undefined>>) {
  const { result, meta } = await request;
  if (result === undefined) throw new Error("The response is not from the service");
  return { result, meta };
}

/** Returns the attempt at the test that a link opens. Needs no account, and stores data only until the tab is closed. */
export function useAttempt(token: string) {
  const [attempt] = useState(() =>
    createAttempt(
      {
        // not in the background, so that an invalid link opens the error page
        show: async () => (await requestResult(get<ExternalQuiz>(toPath(path, token), { ...requestOptions(), background: false }))).result,
        async start() {
          const { result, meta } = await requestResult(post<OrderedQuestion[]>(toPath(path, token), undefined, requestOptions()));
          const questions = result.toSorted((a, b) => a.ordering - b.ordering).map(({ question }) => withSortedOptions(question));
          // loads the code for all texts first, since the time runs from the first question on
          await Promise.allSettled(questions.map(({ text }) => preloadMarkdown(text ?? "")));
          return { questions, signature: meta?.token as string | undefined };
        },
        answer: async (signature, answer) =>
          // only the response to the last answer has a result
          (await patch<Outcome | null | undefined>(toPath(path, signature), answer, requestOptions())).result ?? {},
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
