/*
 * Turns the streams of XML tables into documents that the loaders of AudioManager walk through.
 * Both ways of loading end in Read, which logs a table's errors and still returns a document, so
 * callers must be ready for one without any sets. DebugParse and OutputXml work on a document that
 * is already loaded and print its nodes to the log.
 */
namespace Ixtrel;

using System.Xml;
using System.Xml.Schema;

partial class AudioManager
{
    /// <summary>Reads XML tables, and prints them for those who write them.</summary>
    internal sealed class AudioXmlLoad(AudioPlatform platform)
    {
        /// <summary>Reads a table. It never fails: what cannot be read is logged, and the document holds the rest.</summary>
        public XmlDocument Load(Stream xml) => Read(xml, new XmlReaderSettings());

        /// <summary>Reads a table as far as the first place that breaks the schema.</summary>
        public XmlDocument Load(Stream xsd, Stream xml)
        {
            // The schema is the first argument and the table the second. Both are plain streams,
            // so the compiler does not notice a swap.
            var settings = new XmlReaderSettings { ValidationType = ValidationType.Schema };
            settings.Schemas.XmlResolver = null;
            // Attached before the schema is added, so that faults in the schema are logged instead
            // of thrown. It does not hear of faults in the table: those are thrown while reading
            // and end in the catch of Read.
            settings.Schemas.ValidationEventHandler += ValidationCallback;
            try
            {
                using var reader = XmlReader.Create(xsd, new XmlReaderSettings { DtdProcessing = DtdProcessing.Prohibit });
                if (XmlSchema.Read(reader, ValidationCallback) is { } schema)
                    settings.Schemas.Add(schema);
            }
            catch (XmlException e)
            {
                // The table is still read after this, with no schema added.
                platform.DebugLog.LogError(e.ToString());
            }
            return Read(xml, settings);
        }

        public void DebugParse(XmlDocument xmlDoc)
        {
            var masters = xmlDoc.GetElementsByTagName("MasterSet");
            Print($"count:{masters.Count}");
            foreach (XmlNode master in masters)
            {
                foreach (XmlNode data in master.ChildNodes)
                {
                    Print($"dataNode: {data.Name}");
                    if (data.FirstChild is not { } first)
                        continue;
                    Print("4444444444444444444444444444444");
                    PrintNode(first);
                    Print($"Value; {first.Value}");
                }
            }
        }

        public void OutputXml(XmlDocument xmlDoc)
        {
            if (xmlDoc.DocumentElement is not { } root)
                return;
            PrintNode(root);
            // Prints three levels down from the root: a set directly below it, an element such as
            // Volume in that set, and the element's first child, which holds the text. The row of
            // digits shows which level follows.
            foreach (XmlNode child in root.ChildNodes)
            {
                Print("111111111111111111111111111111");
                PrintNode(child);
                foreach (XmlNode node in child.ChildNodes)
                {
                    Print("22222222222222222222222222222222");
                    PrintNode(node);
                    // Attributes is null for nodes that are not elements, such as comments, and
                    // the empty list then skips the loop.
                    foreach (XmlAttribute attribute in node.Attributes?.Cast<XmlAttribute>() ?? [])
                    {
                        Print("3333333333333333333333333333333");
                        PrintNode(attribute);
                    }
                    if (node.FirstChild is not { } first)
                        continue;
                    Print("4444444444444444444444444444444");
                    PrintNode(first);
                    Print($"Value; {first.Value}");
                }
            }
        }

        XmlDocument Read(Stream xml, XmlReaderSettings settings)
        {
            // Set here so that it holds with and without a schema. A table with a DTD ends in the
            // catch below, and nothing outside the stream is fetched.
            settings.DtdProcessing = DtdProcessing.Prohibit;
            settings.XmlResolver = null;
            var document = new XmlDocument { XmlResolver = null };
            try
            {
                // Disposing the reader does not close the stream by default, so that is left to
                // the caller.
                using var reader = XmlReader.Create(xml, settings);
                document.Load(reader);
            }
            catch (Exception e) when (e is XmlException or XmlSchemaException or IOException)
            {
                platform.DebugLog.LogError(e.ToString());
            }
            return document;
        }

        void ValidationCallback(object? sender, ValidationEventArgs args) =>
            platform.DebugLog.Log(args.Severity == XmlSeverityType.Warning ? "WARNING:" : "ERROR:", "\n", args.Message);

        void PrintNode(XmlNode node)
        {
            // The value is not printed here, as it is null for elements; callers print it for the
            // first child.
            Print($"NodeType; {node.NodeType}");
            Print($"LocalName; {node.LocalName}");
            Print($"Name; {node.Name}");
        }

        void Print(string line) => platform.Log.Note("audio", line);
    }
}
