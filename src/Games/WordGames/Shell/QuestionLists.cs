using Newtonsoft.Json;

namespace Pivran.XQ5;

/// <summary>A configuration whose entries are plain lists of word ids.</summary>
public sealed record QuestionLists(List<QuestionList>? Data);

public sealed record QuestionList([JsonProperty("question_data")] List<int>? QuestionData);
