/** Lists the records of each filter by name. */
export const RecordNamesList = ({ list }: { list: { name: string; records: string[] }[] }) => (
  <span className="flex flex-col gap-1">
    {list.map(({ name, records }) => (
      <span key={name}>
        <b>{name}:</b>
        {records.map((record, index) => (
          <span key={index} className="block">
            {record}
          </span>
        ))}
      </span>
    ))}
  </span>
);
