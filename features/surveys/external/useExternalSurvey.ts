import { useCallback, useEffect, useState } from "react";
import { below, get, post } from "#core/requests/ask.ts";
import { toErrorResult, type RequestError } from "#core/requests/errors.ts";
import type { AnswersBody, ExternalSurvey } from "./answers.ts";

const path = "/surveys/external";

type State = { status: "loading" | "success" | "submitted"; item?: ExternalSurvey; error?: RequestError };

/** The form that a link opens, for as long as its page shows. No account is needed, and nothing of it stays behind. */
export function useExternalSurvey(token: string) {
  const [state, setState] = useState<State>({ status: "loading" });

  const load = useCallback(
    async (signal?: AbortSignal, background = false) => {
      // where the link opens nothing, that takes the place of the page
      const reply = get<ExternalSurvey>(below(path, token), { signal, background });
      const news = await reply.then(
        ({ result: item }): State => ({ status: "success", item }),
        (failure): Partial<State> => ({ status: "success", error: toErrorResult(failure).error }),
      );
      if (!signal?.aborted) setState((now) => ({ ...now, ...news }));
    },
    [token],
  );
  useEffect(() => {
    const leaving = new AbortController();
    void load(leaving.signal);
    return () => leaving.abort();
  }, [load]);

  async function submit(body: AnswersBody) {
    setState((now) => ({ ...now, error: undefined }));
    try {
      await post(below(path, token), body);
      setState((now) => ({ ...now, status: "submitted" }));
    } catch (failure) {
      const { error } = toErrorResult(failure);
      // somebody has changed the questions meanwhile
      if (error.name === "validation") await load(undefined, true);
      setState((now) => ({ ...now, error }));
    }
  }
  return { ...state, load: () => load(), submit };
}
