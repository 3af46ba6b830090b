import { useCallback, useEffect, useState } from "react";
import { toPath, get, post } from "#core/requests/requests.ts";
import { toErrorResult, type RequestError } from "#core/requests/errors.ts";
import type { AnswersBody, ExternalSurvey } from "./answers.ts";

const path = "/surveys/external";

type State = { status: "loading" | "success" | "submitted"; item?: ExternalSurvey; error?: RequestError };

/** Loads the survey of a link and sends its answers, without an account. The state is discarded when the page closes. */
export function useExternalSurvey(token: string) {
  const [state, setState] = useState<State>({ status: "loading" });

  const load = useCallback(
    async (signal?: AbortSignal, background = false) => {
      // shows the error page if the link is invalid
      const request = get<ExternalSurvey>(toPath(path, token), { signal, background });
      const update = await request.then(
        ({ result: item }): State => ({ status: "success", item }),
        (failure): Partial<State> => ({ status: "success", error: toErrorResult(failure).error }),
      );
      if (!signal?.aborted) setState((now) => ({ ...now, ...update }));
    },
    [token],
  );
  useEffect(() => {
    const controller = new AbortController();
    void load(controller.signal);
    return () => controller.abort();
  }, [load]);

  async function submit(body: AnswersBody) {
    setState((now) => ({ ...now, error: undefined }));
    try {
      await post(toPath(path, token), body);
      setState((now) => ({ ...now, status: "submitted" }));
    } catch (failure) {
      const { error } = toErrorResult(failure);
      // the questions have been edited since they were loaded
      if (error.name === "validation") await load(undefined, true);
      setState((now) => ({ ...now, error }));
    }
  }
  return { ...state, load: () => load(), submit };
}
