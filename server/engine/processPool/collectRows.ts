/*
 * Runs a query as a calculation in the process pool and keeps its rows under a key made of the SQL
 * and its values.
 */
import type { Sql } from "../data/database.ts";
import type { Store } from "../data/store.ts";
import { declareCalculation } from "../processPool.ts";
import type { Service } from "../service.ts";

const selectRows = declareCalculation(import.meta.url, (database, { sql, values }: Sql) => database.all(sql, ...values));

/** Returns the rows of an expensive query, cached until the data changes. */
export function collectRows<Row>(call: { service: Service; store: Store }, query: Sql): Promise<Row[]> {
  const key = `rows ${JSON.stringify(query)}`;
  const rows = call.store.remember(key, async () => {
    try {
      return await selectRows(call, query);
    } catch (error) {
      // A failure such as a timeout must not stay cached, or later calls would repeat it.
      call.store.forget(key);
      throw error;
    }
  });
  return rows as Promise<Row[]>;
}
