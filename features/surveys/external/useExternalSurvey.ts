import { useCallback, useEffect, useState } from "react";
import { saveInTab } from "#core/lib/tabStorage.ts";
import { toPath, get, post } from "#core/requests/requests.ts";
import { toErrorResult, type RequestError } from "#core/requests/errors.ts";
import { savedAnswersKey, type AnswersBody, type ExternalSurvey } from "./answers.ts";

const path = "/surveys/external";

type State = {
  item?: ExternalSurvey;
  /** Error of the last request, which loaded the survey or sent the answers. */
  error?: RequestError;
  isSent: boolean;
};

/** Loads the survey of a link and sends its answers, without an account. The state is discarded when the page closes. */
export function useExternalSurvey(token: string) {
  const [state, setState] = useState<State>({ isSent: false });

  const load = useCallback(
    async ({ signal, background = false }: { signal?: AbortSignal; background?: boolean } = {}) => {
      // unless it runs in the background, the request opens the error page if the link is invalid
      const request = get<ExternalSurvey>(toPath(path, token), { signal, background, hasNoRecords: true });
      const update = await request.then(
        ({ result: item }) => ({ item, error: undefined }),
        (failure) => ({ error: toErrorResult(failure).error }),
      );
      if (!signal?.aborted) setState((now) => ({ ...now, ...update }));
    },
    [token],
  );
  useEffect(() => {
    const controller = new AbortController();
    void load({ signal: controller.signal });
    return () => controller.abort();
  }, [load]);

  async function submit(body: AnswersBody) {
    setState((now) => ({ ...now, error: undefined }));
    try {
      await post(toPath(path, token), body);
      saveInTab(savedAnswersKey(token), undefined);
      setState((now) => ({ ...now, isSent: true }));
    } catch (failure) {
      const { error } = toErrorResult(failure);
      // a validation error means that the questions were edited since they were loaded, so they are loaded again
      if (error.name === "validation") await load({ background: true });
      setState((now) => ({ ...now, error }));
    }
  }
  return { ...state, load: () => load(), submit };
}
