import { useState } from "react";

/** Returns whether a value has been available since the form opened. Later reloads do not reset it. */
export function useArrival(isThere: boolean) {
  const [wasThere, setWasThere] = useState(isThere);
  if (isThere && !wasThere) setWasThere(true);
  return isThere || wasThere;
}
