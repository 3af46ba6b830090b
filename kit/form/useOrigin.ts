import { useState } from "react";
import { useSearchParams } from "react-router";
import type { Id } from "#common/api.ts";
import { useChangeEffect } from "#core/hooks/useChangeEffect.ts";
import { useDrafts } from "../drafts/useDrafts.ts";

type Operations<T> = { load: (id: Id, options: { background: boolean }) => Promise<unknown>; get: (id: Id) => T | undefined };

/**
 * Loads the record to copy, whose id is a URL parameter. Passing the record in the navigation state would leave it in the browser's history
 * for the next user.
 */
export function useOrigin<T>(parameter: string, { load, get }: Operations<T>) {
  const id = useSearchParams()[0].get(parameter);
  // Drafts of copies open even if the original was deleted.
  const { isCache: isDrafted } = useDrafts();
  const [answer, setAnswer] = useState<{ id: Id; item?: T }>();
  const [tries, setTries] = useState(0);
  useChangeEffect(() => {
    if (!id) return;
    let isWanted = true;
    void load(id, { background: isDrafted }).then((reply) => {
      if (isWanted) setAnswer({ id, item: reply ? get(id) : undefined });
    });
    return () => void (isWanted = false);
  }, [id, tries]);

  const isAnswered = answer?.id === id;
  const item = isAnswered ? answer?.item : undefined;
  return {
    item,
    isAwaited: !!id && !isAnswered,
    /** Reloads a record that failed to load. */
    retry: id && isAnswered && !item && !isDrafted ? () => setTries(tries + 1) : undefined,
  };
}
