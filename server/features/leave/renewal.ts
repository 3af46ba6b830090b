import type { LeavePolicy } from "#common/records/leavePolicy.ts";

type Renewal = Pick<
  LeavePolicy,
  "transferAction" | "transferActionValue" | "transferActionLimit" | "transferRounding" | "transferRoundStep"
>;

const roundings = { standard: Math.round, up: Math.ceil, down: Math.floor };

/** Returns what remains of a balance when it is renewed. */
export function renewedBalance(policy: Renewal, balance: number): number {
  const { transferAction, transferActionValue: value, transferActionLimit: limit } = policy;
  const upToLimit = (days: number) => (limit === null ? days : Math.min(days, limit));
  switch (transferAction) {
    case "set_zero":
      return 0;
    // With a limit, the balance is kept up to the limit. Without one, it is set to a fixed number of days.
    case "set_count":
      return limit === null ? (value ?? balance) : upToLimit(balance);
    case "set_percent": {
      const step = policy.transferRoundStep || 1;
      // Removes floating-point errors, which would add a step when rounding up.
      const steps = Number(((balance * (value ?? 100)) / 100 / step).toFixed(6));
      return upToLimit(roundings[policy.transferRounding ?? "standard"](steps) * step);
    }
    case null:
      return balance;
  }
}
