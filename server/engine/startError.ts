/** Error that the person who starts the service can fix. Shown without a stack trace. */
export class StartError extends Error {}

export async function reportStartError<Result>(start: () => Promise<Result>): Promise<Result> {
  try {
    return await start();
  } catch (error) {
    if (!(error instanceof StartError)) throw error;
    console.error(`\n${error.message}\n`);
    process.exit(1);
  }
}
