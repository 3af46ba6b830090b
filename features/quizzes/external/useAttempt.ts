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
/** In milliseconds: a phone between two networks may never hear what came of a request. */
const patience = 30_000;

/** Asks the service, and takes for an answer only what comes from it: some networks answer with pages of their own. */
async function ask<Result>(request: (signal: AbortSignal) => Promise<Reply<Result | undefined>>) {
  const { result, meta } = await request(AbortSignal.timeout(patience));
  if (!result) throw new Error("Something else than the service has answered");
  return { result, meta };
}

/** The test that a link opens. No account is needed, and nothing of it stays behind when the tab is closed. */
export function useAttempt(token: string) {
  const [attempt] = useState(() =>
    createAttempt(
      {
        // where the link opens nothing, that takes the place of the page
        show: async () => (await ask((signal) => get<ExternalQuiz>(below(path, token), { background: false, signal }))).result,
        async start() {
          const { result, meta } = await ask((signal) => post<Asked[]>(below(path, token), undefined, { signal }));
          const questions = result.toSorted((a, b) => a.ordering - b.ordering).map(({ question }) => inOrder(question));
          // the time runs from the moment when the first question can be read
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
