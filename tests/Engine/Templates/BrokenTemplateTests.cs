/*
 * Feeds faulty templates to a world and checks that loading goes on and the log names file, line
 * and mistake. Templates are added as bytes under a path, and Copy builds objects from them; what
 * can't be built is left out or replaced by a placeholder. Files that refer to themselves or
 * multiply without bound must come to an end as well. Each test makes its own world, so the log
 * holds only the messages of that test.
 */
namespace Orvo.Engine.Tests;

using System.Text;

public class BrokenTemplateTests
{
    /// <summary>
    /// Each case is the faulty line and the messages expected for it, split at '|' where one line
    /// holds several mistakes. The ids 'a' and 'b' belong to the Label and the Lever that the test
    /// puts behind the line, so '#a' as a lever finds a component of the wrong type.
    /// </summary>
    [Theory]
    [InlineData("<Picture/>", "there is no component 'Picture'")]
    [InlineData("<Label titel='x'/>", "Label has no field 'titel'")]
    [InlineData("<Label Calls='x'/>", "Label has no field 'Calls'")]
    [InlineData("<Label size='big'/>", "Label.size: 'big' is no whole number")]
    [InlineData("<Label align='middle'/>", "Label.align: 'middle' is none of Left, Center, Right")]
    [InlineData("<Panel/>", "Panel.title is not set")]
    [InlineData("<Panel title='Gone' lever='/'/>", "Panel.title: there is no object 'Gone'|Panel.lever: '/' has no Lever")]
    [InlineData("<Panel title='#gone' lever='#a'/>", "Panel.title: no component has the id 'gone'|Panel.lever: '#a' is no Lever")]
    [InlineData("<Panel title='#a' lever='#b' row='Gone'/>", "Panel.row: there is no file 'Gone.xml'")]
    [InlineData("<Panel title='#a' lever='#b'><entries nme='x'/></Panel>", "Entry has no field 'nme'")]
    [InlineData("<Panel title='#a' lever='#b' tuning='Whole'/>", "Panel.tuning: 'Whole' is no stored record")]
    [InlineData("<Lever onPull='#a.Secret'/>", "Lever.onPull: Label has no callable 'Secret'")]
    [InlineData("<Lever onPull='#a.Show'/>", "Lever.onPull: 'Show' takes a value (String)")]
    [InlineData("<Lever onPull='#a.Hide(1)'/>", "Lever.onPull: 'Hide' takes no value")]
    [InlineData("<object name='A' position='1,2'/>", "object has no field 'position'")]
    [InlineData("<object name='A' pin='up'/>", "object.pin: 'up' is no corner or edge")]
    [InlineData("<object name='A' fill='8,8'/>", "object.fill: one or four numbers are needed")]
    [InlineData("<object name='A' cell='2'/>", "object.cell: there is no grid round it")]
    [InlineData("<object name='A' repeat='1-x'/>", "'1-x' is no range of numbers such as 1-5")]
    [InlineData("<object name='A' repeat='1-999999999'/>", "'1-999999999' is no range")]
    [InlineData("<object name='A' from='Gone'/>", "there is no file 'Gone.xml'")]
    [InlineData("<object name='A' from='../Whole'/>", "there is no file '../Whole.xml'")]
    [InlineData("<object name='A' from='Broken'/>", "'Broken' nests deeper than 32")]
    public void EachMistakeIsNamedWithItsLineAndTheRestIsThere(string line, string messages)
    {
        var world = new World();
        world.Templates.Use(typeof(Label).Assembly);
        world.Templates.Add("Whole", "<object name='Whole'/>"u8.ToArray());
        // The faulty line is the second of the file, which is why messages must start with
        // 'Broken.xml:2: '. The Title object comes after it and shows that reading went on.
        world.Templates.Add(
            "Broken", Encoding.UTF8.GetBytes($"<object name='Broken'>\n{line}\n<object name='Title'><Label id='a'/><Lever id='b' /></object></object>"));
        var copy = world.Templates.Copy("Broken");

        Assert.NotNull(copy.Find<Label>("Title"));
        // Further entries are allowed, which the case of a file that contains itself may need.
        foreach (string message in messages.Split('|'))
            Assert.Contains(world.Log.Entries, entry => entry.Message.StartsWith($"Broken.xml:2: ") && entry.Message.Contains(message));
    }

    [Fact]
    public void FilesWithoutEndAreRefused()
    {
        var world = new World();
        world.Templates.Use(typeof(Label).Assembly);
        Add("Deep", string.Concat(Enumerable.Repeat("<object>", 5000)) + string.Concat(Enumerable.Repeat("</object>", 5000)));
        // Two references to itself double the copies at each level: a limit of 32 on the depth
        // alone would still allow billions.
        Add("Twice", "<object><object name='A' from='Twice'/><object name='B' from='Twice'/></object>");
        // Neither range is refused for its own size here, but together they ask for 4000 * 4000,
        // or 16 million, objects.
        Add("Many", "<object><object name='A' repeat='1-4000'><object name='B' repeat='1-4000'/></object></object>");
        // The record names itself as its next one, so following the reference would never end.
        Add("Record", "<data type='Endless' next='Record'/>");
        Assert.All(["Deep", "Twice", "Many"], path => Assert.NotNull(world.Templates.Copy(path)));
        Assert.NotNull(world.Templates.Data<Endless>("Record"));
        // A file may be reported more than once, so repeated places are merged; sorting makes the
        // order of loading irrelevant.
        Assert.Equal(["Deep.xml:1", "Many.xml:1", "Record.xml:1", "Twice.xml:1"],
            world.Log.Entries.Select(entry => entry.Message.Split(": ")[0]).Distinct().Order());

        void Add(string path, string xml) => world.Templates.Add(path, Encoding.UTF8.GetBytes(xml));
    }

    [Fact]
    public void WhatAMissingFileShouldHaveBroughtIsSeenInItsPlace()
    {
        var world = new World();
        world.Templates.Add(
            "Whole", "<object fill='0'><object name='A' pin='left' from='Gone'/><object name='B' size='9,9' from='Gone'/></object>"u8.ToArray());
        var copy = world.Templates.Copy("Whole");
        // A gives no size and gets the 48 of the placeholder, while B keeps its own 9.
        Assert.Equal([48, 9], copy.Children.Select(static item => item.Box!.Width));
        // The picture is named after the missing file, so one can see in the scene what is absent.
        Assert.All(copy.Children, static item => Assert.Equal("Gone", item.Get<Image>()!.sprite!.Name));
    }

    [Theory]
    [InlineData("<object name='A'>\n<object></objekt></object>", "Broken.xml:2: ")]
    [InlineData("<!DOCTYPE a [<!ENTITY b 'c'>]><object name='&b;'/>", "Broken.xml:1: ")]
    [InlineData("", "Broken.xml:")]
    [InlineData("<data type='Tuning'/>", "Broken.xml:1: 'data' is no object")]
    public void AFileThatCanNotBeReadLeavesAPlaceholder(string xml, string message)
    {
        var world = new World();
        world.Templates.Add("Broken", Encoding.UTF8.GetBytes(xml));
        Assert.Equal("Broken", world.Templates.Copy("Broken").Name);
        // The second copy must not log the mistake again, as Single below requires exactly one
        // entry.
        world.Templates.Copy("Broken");
        Assert.StartsWith(message, Assert.Single(world.Log.Entries).Message);
    }
}

/// <summary>
/// A record type with a field of its own type, so that stored data can form a circle.
/// </summary>
public class Endless
{
    public Endless? next;
}
