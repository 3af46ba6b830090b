import { useState } from "react";

/** Whether something has been there since the form was opened: what is loaded again later closes no form. */
export function useArrival(isThere: boolean) {
  const [wasThere, setWasThere] = useState(isThere);
  if (isThere && !wasThere) setWasThere(true);
  return isThere || wasThere;
}
