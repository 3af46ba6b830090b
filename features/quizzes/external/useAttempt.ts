import { useEffect, useState, useSyncExternalStore } from "react";
import { below, get, patch, post, type Reply } from "#core/requests/ask.ts";
import { preloadMarkdown } from "#kit/markdown/MarkdownViewer.tsx";
import { createAttempt, type ExternalQuestion, type ExternalQuiz } from "./attempt.ts";
import { tabMemory } from "./tabMemory.ts";

type Asked = { ordering: number; question: ExternalQuestion };

const inOrder = (question: ExternalQuestion): ExternalQuestion => ({
  ...question,
  options: question.options.toSorted((a, b) => (a.ordering ?? 0) - (b.ordering ?? 0)),
});

const path = "/quizzes/external";
/** Timeout of requests in milliseconds. A response may never arrive when a phone switches networks. */
const patience = 30_000;

/** Sends a request. Rejects responses that are not from the service, such as the login page of a public network. */
async function ask<Result>(request: (signal: AbortSignal) => Promise<Reply<Result | undefined>>) {
  const { result, meta } = await request(AbortSignal.timeout(patience));
  if (!result) throw new Error("Something else than the service has answered");
  return { result, meta };
}

/** Returns the attempt at the test that a link opens. Needs no account, and stores data only until the tab is closed. */
export function useAttempt(token: string) {
  const [attempt] = useState(() =>
    createAttempt(
      {
        // an invalid link shows the error page instead of this one
        show: async () => (await ask((signal) => get<ExternalQuiz>(below(path, token), { background: false, signal }))).result,
        async start() {
          const { result, meta } = await ask((signal) => post<Asked[]>(below(path, token), undefined, { signal }));
          const questions = result.toSorted((a, b) => a.ordering - b.ordering).map(({ question }) => inOrder(question));
          // prepares the texts first, since the time starts when the first question is shown
          await Promise.allSettled(questions.map(({ text }) => preloadMarkdown(text ?? "")));
          return { questions, signature: meta?.token as string | undefined };
        },
        answer: async (signature, answer) => (await ask((signal) => patch<object>(below(path, signature), answer, { signal }))).result,
      },
      tabMemory(token),
    ),
  );
  useEffect(() => {
    void attempt.load();
    return attempt.leave;
  }, [attempt]);
  return { ...useSyncExternalStore(attempt.subscribe, attempt.read), attempt };
}
