type Answer<Row> = { data: Row[] | null; count: number | null; error: { message: string } | null };

/**
 * Every row, one page after the other: the backend cuts a long answer without saying so, and while it writes one,
 * everybody else waits. The query asks for the count, too, and has an order. Rejects with what the backend refused.
 */
export async function readPages<Row>(
  pageRows: number,
  read: (from: number, to: number) => PromiseLike<Answer<Row>>,
): Promise<Row[]> {
  const rows: Row[] = [];
  for (let total = 1; rows.length < total; ) {
    const { data, count, error } = await read(rows.length, rows.length + pageRows - 1);
    if (error) throw error;
    rows.push(...(data ?? []));
    total = data?.length ? (count ?? 0) : 0;
  }
  return rows;
}
