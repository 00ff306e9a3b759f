export type Fields = Partial<Record<string, string>>;

export interface Request {
  query: Fields;
  body: Fields;
}

export type Reply = [status: number, data?: unknown];

/** Answers by path. */
export type Routes = Record<string, (request: Request) => Reply>;
